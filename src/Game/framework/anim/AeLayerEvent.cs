namespace Qv;

/// <summary>Calls code in each tick that shows the layer.</summary>
public class AeLayerEvent : AeLayer
{
    public EventFunc? Func;

    public override EventFunc? Event { get => Func; set => Func = value; }

    public override void Disp(AePlayer player, ref AePlayer.FrameData key) => Func?.Invoke();
}
