namespace Script;

/// <summary>Waits for so many frames of game time, which stands still in a paused battle.</summary>
public sealed class Wait : CommandBase
{
    float time_;

    public override void Start(Qv.BinaryReader reader) => time_ = reader.GetInt() * (1f / Qv.Define.FRAME_RATE);

    public override bool Update(Qv.BinaryReader reader)
    {
        time_ -= Engine.Time.Delta;
        return time_ <= 0;
    }
}
