using System.Collections;
using System.Reflection;

namespace PlayHost;

/// <summary>
/// What screens keep in static fields (the tab to open next, "asked already"), as it is when the program starts.
/// Without this, one test would hand it to the next.
/// </summary>
public static class StaticValues
{
    const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic
        | BindingFlags.DeclaredOnly;

    /// <summary>The lower layers set themselves up at each start of the game.</summary>
    static readonly string[] lowerLayers =
        ["Qv", "QvUtil", "Qvam", "Network", "MessagePack", "Loader", "Sound", "Popup"];

    static readonly List<Action> restorers = [];

    /// <summary>Call it once, before any test has run.</summary>
    public static void Remember()
    {
        var types = typeof(UIBase).Assembly.GetTypes()
            .Where(type => !type.ContainsGenericParameters && !type.FullName.Contains('<'))
            .Where(type => !lowerLayers.Contains(type.Namespace?.Split('.')[0]));
        foreach (var field in types.SelectMany(type => type.GetFields(Statics)))
        {
            if (field.IsLiteral || field.DeclaringType.GetEvent(field.Name, Statics) != null) continue;
            if (field.IsInitOnly && !field.FieldType.IsAssignableTo(typeof(ICollection))) continue;
            if (Restorer(field, field.GetValue(null)) is { } restorer) restorers.Add(restorer);
        }
    }

    public static void Restore() => restorers.ForEach(restore => restore());

    static Action Restorer(FieldInfo field, object first)
    {
        var refill = Refiller(first);
        if (field.IsInitOnly) return refill;
        return refill + (() => field.SetValue(null, first));
    }

    static Action Refiller(object first)
    {
        if (first is not Array array)
            return first switch
            {
                IList { Count: 0, IsReadOnly: false } list => list.Clear,
                IDictionary { Count: 0, IsReadOnly: false } dictionary => dictionary.Clear,
                _ => null,
            };
        var copy = (Array)array.Clone();
        return () => Array.Copy(copy, array, copy.Length);
    }
}
