/// <summary>The first scene: goes on to the notice at once.</summary>
public sealed class GameStart : Qv.BaseScene
{
    protected override void OnStart() => GameManager.LoadScene("Terms");
}
