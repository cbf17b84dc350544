using QvUtil;
using Layers = AeId.DialogBattlePositionChange;

/// <summary>Asks, while the battle is paused, whether a dropped character shall replace the ally on its cell.</summary>
public sealed class ReplaceWindow : ISafeDelete
{
    readonly Qv.Atlas atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.Dialog);
    readonly Qv.AePlayer ae_;

    public ReplaceWindow() => ae_ = Loader.AePlayer.LoadAsync(Id.Ae.DialogBattlePositionChange, atlas_);

    /// <summary>True until the window has faded away, so that the tap that answers it reaches nothing below.</summary>
    public bool IsShown => ae_.Active;

    public void Init()
    {
        ae_.UnscaleTime = true;
        ae_[Layers.YesButtonText].String = UserText.YES;
        ae_[Layers.NoButtonText].String = UserText.NO;
        ae_[Layers.BattlePositionChangeText].String =
            MasterData.TextSystem[Id.SYSTEM_TEXT.BATTLE_CHARA_REPLACE_CONFIRM];
    }

    public void Open()
    {
        ae_.LoopCount = 0;
        ae_.Play(Layers.In, Layers.Loop);
    }

    /// <summary>
    /// True for yes and false for no, with the button's sound; null while the player has not answered.
    /// </summary>
    public bool? ReadAnswer()
    {
        if (UIBase.Tapped(ae_[Layers.YesButton].Tap)) return true;
        if (UIBase.Tapped(ae_[Layers.NoButton].Tap, Id.PkgSe.SE003_sys_cancel)) return false;
        return null;
    }

    public void Close() => ae_.PlayOnce(Layers.Out);

    public void Disp()
    {
        Qv.Graphic.SetLayer(Qv.Layer.MAIN2);
        ae_.Disp();
        Qv.Graphic.SetLayer(Qv.Layer.MAIN);
    }

    public void Delete()
    {
        ae_.SafeDelete();
        atlas_.SafeDelete();
    }
}
