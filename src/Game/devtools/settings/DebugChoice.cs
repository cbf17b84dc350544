/// <summary>
/// A row of options of which one is chosen: the layers NAME0, NAME1 and so on, with NAMEText0 and so on.
/// </summary>
public sealed class DebugChoice
{
    readonly Qv.AeLayer[] chips_;
    readonly Qv.Atlas atlas_;
    readonly Action on_changed_;
    int value_;

    public DebugChoice(Qv.AePlayer ae, Qv.Atlas atlas, string name, string[] options, Action on_changed)
    {
        Options = options;
        atlas_ = atlas;
        on_changed_ = on_changed;
        chips_ = [.. options.Select((_, index) => ae[$"{name}{index}"])];
        for (var i = 0; i < options.Length; i++) ae[$"{name}Text{i}"].String = options[i];
        Value = 0;
    }

    public string[] Options { get; }

    /// <summary>The index of the chosen option; one that no option has chooses the first.</summary>
    public int Value
    {
        get => value_;
        set
        {
            value_ = (uint)value < Options.Length ? value : 0;
            for (var i = 0; i < chips_.Length; i++) chips_[i].Texture = atlas_[i == value_ ? "ChoiceOn" : "Choice"];
        }
    }

    public void Update()
    {
        var tapped = Array.FindIndex(chips_, static chip => chip.Tap);
        if (tapped < 0 || tapped == value_) return;

        Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
        Value = tapped;
        on_changed_();
    }
}
