/// <summary>One place of a multi summon: a card that turns over and becomes its character's icon.</summary>
public sealed class SummonCard(Qv.Atlas atlas, Qv.Atlas icon_atlas) : IScreenPart
{
    readonly Qv.AePlayer icon_ae_ = Loader.AePlayer.LoadAsync(Id.Ae.CharacterIcon192, icon_atlas);
    readonly Qv.AePlayer open_ae_ = Loader.AePlayer.LoadAsync(Id.Ae.SummonResultOpen, atlas);
    Qv.AeLayer place_;

    public bool Ready => icon_ae_.Ready && open_ae_.Ready;

    public bool IsTurned => open_ae_.EndFrame;

    /// <summary>The layer of the icon that answers touches.</summary>
    public Qv.AeLayer Frame => icon_ae_[AeId.CharacterIcon192.Frame];

    /// <summary>Lays the card face down into a layer.</summary>
    public void Deal(Qv.AeLayer place, CharaData chara)
    {
        place_ = place;
        place.AePlayer = open_ae_;
        open_ae_[AeId.SummonResultOpen.CharaIcon01].AePlayer = icon_ae_;
        open_ae_.Play();
        open_ae_.Pause = true;
        open_ae_.Loop = false;
        icon_ae_.Play();
        Fill(chara);
    }

    public void Fill(CharaData chara) => IconUtil.SetCharaIconSimple(icon_ae_, icon_atlas, chara.UID);

    public void Turn() => open_ae_.Pause = false;

    /// <summary>Once a frame: a card that has turned leaves its place to the icon.</summary>
    public void Update()
    {
        if (open_ae_.Active && IsTurned) place_.AePlayer = icon_ae_;
    }

    public void Stop()
    {
        icon_ae_.Stop();
        open_ae_.Stop();
    }

    public void Delete()
    {
        icon_ae_.Delete();
        open_ae_.Delete();
    }
}
