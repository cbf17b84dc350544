namespace Engine;

/// <summary>A switch that a tap turns over.</summary>
public sealed class Toggle : UiElement
{
    bool on;

    public ToggleGroup? Group;
    public event Action<bool>? Changed;

    /// <summary>
    /// Switching one on switches the others of its group off. The last one of a group stays on unless the group allows
    /// none.
    /// </summary>
    public bool On
    {
        get => on;
        set
        {
            if (on == value || !value && Group is { AllowNone: false }) return;
            if (value) Group?.SwitchOff();
            Set(value);
        }
    }

    internal void Set(bool value)
    {
        if (on == value) return;
        on = value;
        Changed?.Invoke(value);
    }

    internal override void Click() => On = !on;
}
