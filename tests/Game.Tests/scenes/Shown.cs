using System.Reflection;
using Engine;
using TestHost;

namespace Game.Tests.Play;

/// <summary>Finds what the player sees: layers of the animations that any living screen plays.</summary>
static class Shown
{
    static readonly Dictionary<Type, FieldInfo[]> fields = [];

    /// <summary>A layer that takes touches now, of the youngest screen that has one of this name; null when there is none.</summary>
    public static Qv.AeLayer Find(string name)
    {
        if (Popup.System.Active) return null;
        foreach (var component in EngineHost.Components.Reverse())
        {
            if (component.Destroyed || !TakesTouches(component)) continue;
            foreach (var player in Players(component))
                if (player is { Active: true, Visible: true } && player.CheckLayerName(name) && player[name] is { Active: true, Visible: true, X: < 1920 } layer) return layer;
        }
        return null;
    }

    /// <summary>The top dialog keeps all touches to itself, and what still comes or goes takes none.</summary>
    static bool TakesTouches(Component component) =>
        component is not (UIBaseInOut { IsMain: false } or Title { IsIdle: false }) && (!GameDialog.Active || (GameDialog.Current as GameDialogPopup)?.Ui == component);

    static IEnumerable<Qv.AePlayer> Players(Component component)
    {
        if (!fields.TryGetValue(component.GetType(), out var found)) fields[component.GetType()] = found = [.. All(component.GetType())];
        return found.Select(field => (Qv.AePlayer)field.GetValue(component));
    }

    /// <summary>Private ones of base classes are listed with their own class only.</summary>
    static IEnumerable<FieldInfo> All(Type type)
    {
        for (; type != null; type = type.BaseType)
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (field.FieldType == typeof(Qv.AePlayer)) yield return field;
    }
}
