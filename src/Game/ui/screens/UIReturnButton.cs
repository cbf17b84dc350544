/// <summary>
/// The back button shared by all scenes. It only reports taps; the shown screen decides where back leads.
/// </summary>
public sealed class UIReturnButton() : UIBaseBar(Id.Ae.ReturnButton, Id.Atlas.ReturnButton, 0, 200)
{
    public static UIReturnButton? Instance { get; private set; }

    /// <summary>Returns the button, creating it on first use; it survives scene changes.</summary>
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
