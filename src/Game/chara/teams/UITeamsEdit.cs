/// <summary>The team editor, hosted by home and by the field map. Not built yet: it shows nothing.</summary>
public sealed class UITeamsEdit : UIBaseInOut
{
    /// <summary>It draws a background of its own.</summary>
    public bool BgOn { get; set; }

    /// <summary>A team's name is being typed: the host must not close the editor.</summary>
    public bool IsNameEdit => false;

    public override bool Ready => true;
}
