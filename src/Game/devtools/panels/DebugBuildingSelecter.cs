using Engine;

/// <summary>
/// Four buttons with which a developer's scene chooses a building. The scene binds them before its first frame.
/// </summary>
public sealed class DebugBuildingSelecter : Component
{
    static readonly Qv.ColorEx green_ = 0x00FF00FF, gray_ = 0x808080FF;

    public Button[] Button = [];

    /// <summary>The pictures of the buttons, and the lamps that tell what each building does.</summary>
    public Qv.AeLayer[] ButtonImg = [], ActiveImg = [];

    public bool Tap1 { get; set; }
    public bool Tap2 { get; set; }
    public bool Tap3 { get; set; }
    public bool Tap4 { get; set; }

    public void SetOperation(int no) => ActiveImg[no].Color = green_;

    public void SetStop(int no) => ActiveImg[no].Color = gray_;

    public void SetComplete(int no) => ActiveImg[no].Color = Qv.ColorEx.White;

    public void Select(int no)
    {
        for (var i = 0; i < ButtonImg.Length; i++) ButtonImg[i].Color = i == no ? Qv.ColorEx.White : gray_;
    }

    public void Reset() => Tap1 = Tap2 = Tap3 = Tap4 = false;

    protected override void OnStart()
    {
        Button[0].Clicked += () => Tap1 |= Qv.Touch.Enable;
        Button[1].Clicked += () => Tap2 |= Qv.Touch.Enable;
        Button[2].Clicked += () => Tap3 |= Qv.Touch.Enable;
        Button[3].Clicked += () => Tap4 |= Qv.Touch.Enable;
    }
}
