namespace Script;

/// <summary>Waits until the result of a single summon takes touches. Done at once outside the brewery.</summary>
public sealed class SummonResultWait : CommandBase
{
    public override bool Update(Qv.BinaryReader reader) =>
        Qv.SceneManager.BaseScene is not SakeBrewing scene
        || scene.Current == SakeBrewing.SubScene.SummonSingle && DialogSummonResult.Instance.IsIdle;
}
