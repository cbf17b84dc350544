using QvUtil;
using Layers = AeId.Challenge;
using Note = AeId.ShopPackNote;

/// <summary>
/// Shows the packs of the store on the paper of the challenges. They are bought in the currency shop.
/// </summary>
public sealed class UIShopPack : UIBaseHome
{
    const float SlideTime = .5f, SlideDistance = 3000;

    static readonly int[] Used =
    [
        Layers.WishPaper, Layers.ChallengeListPos, Layers.DailyButton, Layers.DailyText, Layers.TitleSign, Layers.Title,
    ];

    ScrollShopList shop_list_;

    /// <summary>Tells where the packs are bought, since their rows take no taps.</summary>
    Qv.AePlayer note_;

    public override bool Ready => base.Ready && shop_list_ is { Ready: true };

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.Challenge, Id.Atlas.Challenge);
        var shop_atlas = Own(Loader.Atlas.LoadAsync(Id.Atlas.ItemShop));
        note_ = Own(Loader.AePlayer.LoadAsync(Id.Ae.ShopPackNote, shop_atlas));
        shop_list_ = ScrollShopList.Load("ScrollShopPackList", shop_atlas);
    }

    public override void Init()
    {
        ae_.VisibleReset(false, false);
        ae_.SetVisible(Used, true);
        ae_[Layers.Title].Texture = atlas_[AtlasId.Challenge.TitlePacks];
        ae_[Layers.DailyButton].Texture = atlas_[AtlasId.Challenge.ChallengeStoryFrameOn];
        ae_[Layers.DailyText].String = "パック購入";
        note_[Note.PackNote].String = MasterData.TextSystem[Id.SYSTEM_TEXT.SHOP_PACK_NOTE];
    }

    public override void DispIn()
    {
        base.DispIn();
        note_.Play(Note.In, Note.Loop);
    }

    public override void DispLoop()
    {
        base.DispLoop();
        shop_list_.SetArea(ae_[Layers.ChallengeListPos]);
        shop_list_.SlideIn(ScrollShopList.Rows(ShopData.PackLineUp), SlideDistance, SlideTime);
    }

    public override void UpdateUI()
    {
        if (Cancelled(ReturnButton.Tap)) ChangeSubScene(Home.SubScene.Home);
    }

    public override void Disp()
    {
        if (!Ready) return;
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
        ae_.Disp();
        note_.Disp();
        shop_list_.Disp();
    }

    public override void DispOut()
    {
        base.DispOut();
        note_.PlayOnce(Note.Out);
        shop_list_.Hide();
    }

    public override void Delete()
    {
        base.Delete();
        shop_list_?.Delete();
    }
}
