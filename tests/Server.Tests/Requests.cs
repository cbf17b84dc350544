using System.Reflection;

namespace Server.Tests;

/// <summary>The game's request classes.</summary>
static class Requests
{
    static readonly Assembly game = typeof(Api).Assembly;

    public static IEnumerable<Type> All =>
        game.GetTypes().Where(type => type.IsSubclassOf(typeof(Api)) && Operation.PathOf(type) != null);

    public static object? EmptyRecord(string path) =>
        Activator.CreateInstance(All.First(type => Operation.PathOf(type) == path).GetNestedType("SendData")!);

    /// <summary>The requests that some code of the game constructs, and so sends.</summary>
    public static IEnumerable<Type> Sent()
    {
        const byte NewObject = 0x73;
        const BindingFlags Any = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
            | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

        var code = game.GetTypes()
            .SelectMany(type => type.GetMembers(Any).OfType<MethodBase>())
            .SelectMany(method => method.GetMethodBody()?.GetILAsByteArray() ?? [])
            .ToArray();
        return All.Where(request => request.GetConstructors().Any(Called));

        bool Called(ConstructorInfo constructor) =>
            code.AsSpan().IndexOf([NewObject, .. BitConverter.GetBytes(constructor.MetadataToken)]) >= 0;
    }
}
