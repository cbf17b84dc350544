using QvUtil;
using Layers = AeId.SakeBreweryDeck2;
using Sprites = AtlasId.SakeBrewery;

/// <summary>
/// One batch in the list of a working building: finished, running, or queued (<see cref="IElementBase.Disable"/>).
/// </summary>
/// <param name="duration">How long it takes once the batch before it has ended.</param>
public sealed class SakeBrewElement(BuildingData building, int num, TimeSpan duration) : IElementBase
{
    public const int WIDTH = 770, HEIGHT = 208;

    static readonly int[] FinishedLayers =
        [
            Layers.SakeCreateCompleteText,
            Layers.SakeCreateCompleteEF1,
            Layers.SakeCreateCompleteEF2,
            Layers.SakeCreateCompleteEF3,
        ];

    static readonly int[] RunningLayers = [Layers.CharaAnimeA, Layers.CharaAnimeB, Layers.SakeCreateText];
    static readonly int[] QueuedLayers = [Layers.FrameBlack, Layers.SakeCreateWaitText];
    static readonly int[] TimeLayers = [Layers.TimePlate, Layers.RemainingTimeText, Layers.RemainingTimeNumber];
    static readonly int[] ButtonLayers = [Layers.GetButton, Layers.ButtonText];

    public int Num => num;

    /// <summary>It moves when the clock is set. A batch that has been received was finished.</summary>
    public DateTime Finish => building.Work.GetValueOrDefault(num);

    public bool IsComplete => GameUtil.NowTime >= Finish;

    public override bool Tap => Ready && Ae[Layers.GetButton].Tap;

    public override void Apply(AeScrollElement cell)
    {
        base.Apply(cell);
        var finished = IsComplete && !Disable;
        Ae.SetVisible(FinishedLayers, finished);
        Ae.SetVisible(RunningLayers, !finished && !Disable);
        Ae.SetVisible(QueuedLayers, Disable);
        Ae.SetVisible(TimeLayers, !finished);
        Ae.SetVisible(ButtonLayers, !Disable);

        var button = (Qv.AeLayerButton)Ae[Layers.GetButton];
        button.Texture = Atlas[finished ? Sprites.TakeButton : Sprites.HurryButton];
        button.TexTap = Atlas[finished ? Sprites.TakeButtonOn : Sprites.HurryButtonOn];

        var texts = MasterData.TextSystem;
        var caption = finished ? Id.SYSTEM_TEXT.SAKE_BREWING_GET_BTN : Id.SYSTEM_TEXT.SAKE_BREWING_TIMESHORT_BTN;
        Ae[Layers.ButtonText].String = texts[caption];
        Ae[Layers.RemainingTimeText].String = texts[Id.SYSTEM_TEXT.SAKE_BREWING_REST_TIME];

        // A queued batch shows its own duration, which does not count down.
        ShowTime(Disable ? duration : Finish - GameUtil.NowTime);
    }

    public override void UpdateMain()
    {
        var rest = Finish - GameUtil.NowTime;
        if (Ready && !Disable && rest > TimeSpan.Zero) ShowTime(rest);
    }

    void ShowTime(TimeSpan time) => Ae[Layers.RemainingTimeNumber].Write(GameUtil.GetTimeText_HHmmss(time));
}
