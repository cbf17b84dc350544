/// <summary>
/// The one back button of all scenes. It tells of taps; the screen that shows decides where back leads.
/// </summary>
public sealed class UIReturnButton() : UIBaseBar(Id.Ae.ReturnButton, Id.Atlas.ReturnButton, 0, 200)
{
    public static UIReturnButton Instance { get; private set; }

    /// <summary>The button, made when there is none; it lives on over scenes.</summary>
    public static UIReturnButton Create()
    {
        if (Instance is { Destroyed: false }) return Instance;
        Instance = Create<UIReturnButton>();
        Instance.Object.KeepOverScenes();
        return Instance;
    }

    /// <summary>Tapped in this frame.</summary>
    public bool Tap => IsTapped(AeId.ReturnButton.ReturnButton_);
}
