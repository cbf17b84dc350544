using System.Runtime.CompilerServices;

namespace Game.Tests;

static class FirstState
{
    /// <summary>Runs before any test can change a static value of the game.</summary>
    [ModuleInitializer]
    internal static void Remember()
    {
        TestHost.StaticValues.Remember();
        TestHost.EngineHost.RunningTest = static () => TestContext.Current.TestMethod?.MethodName;
    }
}
