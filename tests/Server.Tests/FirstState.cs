using System.Runtime.CompilerServices;

namespace Server.Tests;

static class FirstState
{
    /// <summary>Runs before any test can change a static value of the game.</summary>
    [ModuleInitializer]
    internal static void Remember() => TestHost.StaticValues.Remember();
}
