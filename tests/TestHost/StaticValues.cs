using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;

namespace TestHost;

/// <summary>
/// The static values of engine and game as they are when the program starts, with all that they refer to. Every host
/// begins with them and puts them back at its end, so that no test hands anything to the next.
/// </summary>
public static class StaticValues
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>They count and number what outlives a game: threads, textures, the program's own first lines.</summary>
    static readonly Type[] ofTheProcess = [typeof(Background), typeof(Gpu), typeof(Log), typeof(Texture)];

    /// <summary>Those that this program has.</summary>
    static readonly Assembly[] assemblies =
    [
        .. new[] { "Engine", "Formats", "Game" }
            .Where(name => File.Exists(Path.Combine(AppContext.BaseDirectory, name + ".dll")))
            .Select(Assembly.Load),
    ];

    static readonly List<Action> restorers = [];
    static readonly HashSet<object> remembered = new(ReferenceEqualityComparer.Instance);

    /// <summary>Call it once, before any test has run.</summary>
    public static void Remember()
    {
        // The first of them is the time: others are made from it.
        Clock.Stopped = EngineHost.FirstDay;
        var types = assemblies.SelectMany(assembly => assembly.GetTypes()).SelectMany(WithBases).Distinct();
        Type[] all = [.. types.Except(ofTheProcess)];
        // Some types enter themselves into a list of another one, which must be complete before it is remembered.
        foreach (var assembly in assemblies)
            RuntimeHelpers.RunModuleConstructor(assembly.ManifestModule.ModuleHandle);
        foreach (var type in all) RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        foreach (var type in all) RememberFields(type, null!);
    }

    public static void Restore() => restorers.ForEach(restore => restore());

    /// <summary>A generic base class has static values of its own for each class that derives from it.</summary>
    static IEnumerable<Type> WithBases(Type type)
    {
        for (; type != null && assemblies.Contains(type.Assembly); type = type.BaseType!)
            if (!type.ContainsGenericParameters) yield return type;
    }

    /// <summary>The static fields of the type, or those of an object.</summary>
    static void RememberFields(Type type, object owner)
    {
        foreach (var field in type.GetFields(Declared | (owner == null ? BindingFlags.Static : BindingFlags.Instance)))
        {
            if (field.IsLiteral || field.FieldType.IsPointer) continue;
            var value = field.GetValue(owner);
            if (!field.IsInitOnly && owner is not ValueType) restorers.Add(() => field.SetValue(owner, value));
            RememberObject(value!);
        }
    }

    static void RememberObject(object value)
    {
        if (value == null || !remembered.Add(value)) return;
        if (value is Array array) RememberItems(array);
        for (var type = value.GetType(); type != null && CanLookInto(type); type = type.BaseType)
            RememberFields(type, value);
    }

    static void RememberItems(Array array)
    {
        var copy = (Array)array.Clone();
        restorers.Add(() => Array.Copy(copy, array, copy.Length));
        if (array.GetType().GetElementType()!.IsPrimitive) return;
        foreach (var item in array) RememberObject(item);
    }

    /// <summary>
    /// Lists and dictionaries are objects like others. Other threads may be using the concurrent ones, which hold only
    /// caches and queues that each game empties itself.
    /// </summary>
    static bool CanLookInto(Type type) =>
        assemblies.Contains(type.Assembly) || type.Namespace == typeof(List<>).Namespace;
}
