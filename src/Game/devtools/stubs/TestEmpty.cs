public sealed class TestEmpty : Qv.BaseScene
{
    protected override void OnStart() => Qv.Fade.In(Qv.Define.FADE_TIME);
}
