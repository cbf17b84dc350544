/// <summary>The screen of home that hosts the team editor.</summary>
public sealed class UITeamsTop : UIBaseHome
{
    internal UITeamsEdit Editor { get; private set; }

    public override bool Ready => Editor.Ready;

    public override void Load()
    {
        base.Load();
        Editor.Load();
    }

    public override void DispIn()
    {
        Editor.Open();
        CheckFunc = null;
    }

    public override void UpdateUI()
    {
        Editor.UpdateMain();
        if (!Editor.IsNameEdit && Cancelled(ReturnButton.Tap)) ChangeSubScene(Home.SubScene.Home);
    }

    /// <summary>Waits for the editor to go, and for the figure of home, whose leader may be new.</summary>
    public override void DispOut()
    {
        Editor.Close();
        HomeCharacter.LoadChara(UserData.FavoriteChara!.UID, silent: true);
        CheckFunc = () =>
        {
            Editor.UpdateMain();
            return Editor.IsEnd && !HomeCharacter.IsChangeLeader;
        };
    }

    public override void Disp() => Editor.Draw();

    protected override void OnCreate() => Editor = Create<UITeamsEdit>();
}
