/// <summary>Chooses the pictures outside the 16:9 area by the window's shape.</summary>
public static class ScreenUtil
{
    public static bool Active => Qv.Offscreen.Active;

    /// <summary>A wide screen of that platform.</summary>
    public static bool iPhoneX { get; private set; }

    public static void Init()
    {
        // Removing the handler first keeps a repeated Init from subscribing it twice.
        Engine.Window.Resized -= ChoosePictures;
        Engine.Window.Resized += ChoosePictures;
        ChoosePictures();
    }

    /// <summary>
    /// The event would otherwise go on calling ChoosePictures and loading pictures after the end.
    /// </summary>
    public static void OnDestroy() => Engine.Window.Resized -= ChoosePictures;

    static void ChoosePictures()
    {
        // Extra width is tested before extra height; when there is neither, the pictures set last
        // stay in Offscreen.
        var wide = Qv.Graphic.ScreenW > Qv.Define.DISP_W;
        iPhoneX = wide && OperatingSystem.IsIOS();
        if (wide) Qv.Offscreen.SetTexture(Load("L"), Load("R"));
        else if (Qv.Graphic.ScreenH > Qv.Define.DISP_H)
            Qv.Offscreen.SetTexture(Load("SafeAreaTexture2"), Load("SafeAreaTexture2"));
    }

    static Engine.Texture? Load(string name) => Engine.Resources.Load<Engine.Texture>("Texture/" + name);
}
