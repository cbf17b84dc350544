namespace Script;

/// <summary>Shows one of the <see cref="TutorialMasks"/> and waits for a click on its button.</summary>
public sealed class TutorialButtonFilter : CommandBase
{
    public override void Start(Qv.BinaryReader reader)
    {
        var mask = reader.GetInt();
        if (mask is < 0 or >= (int)ScriptButtonFilter.Max) Player.Fail($"there is no mask {mask}");
        else EventScript.TouchObj.Start(TutorialMasks.Show(mask));
    }

    public override bool Update(Qv.BinaryReader reader)
    {
        if (!EventScript.TouchObj.Tap) return false;
        TutorialMasks.Hide();
        return true;
    }
}
