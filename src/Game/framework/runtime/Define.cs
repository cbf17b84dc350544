using System.Threading;

namespace Qv;

/// <summary>Constants of the framework and of the product.</summary>
public static class Define
{
    public const string PROJECT = "tavelin";
    public const string PROJECT_JP = "タヴェリン";

    /// <summary>The application's version, compared with the server's.</summary>
    public const string VERSION = "1.1";

    /// <summary>Version of the downloaded resources; the server names the current one.</summary>
    public static string RES_VERSION = "1.0";

    public const int EVENT_CHOICES_MAX = 3;
    public const int EVENT_CHARA_DISP_MAX = 3;
    public const float EVENT_AREA_X = 960, EVENT_AREA_Y = 540, EVENT_AREA_W = 1920, EVENT_AREA_H = 1080;

    /// <summary>A tap here goes on in the talk window.</summary>
    public static readonly Rect EVENT_RECT = new(-960, -540, 1920, 780);

    public const int LOADER_MAX = 4;
    public const int LOADER_READER_MAX = 4;
    public const int LOADER_LOADING_MAX = 8;
    public const ThreadPriority INSTALL_SPEED = ThreadPriority.Highest;

    public const float BGM_VOLUME = 1, SE_VOLUME = 1, VOICE_VOLUME = 1;
    public const float BGM_OFF = 0, SE_OFF = 0, VOICE_OFF = 0;
    public const float FADE_TIME = .5f;

    /// <summary>Steps a second, and the unit of every frame count.</summary>
    public const int FRAME_RATE = 30;

    /// <summary>The virtual screen.</summary>
    public const float DISP_W = 1920, DISP_H = 1080;

    public const uint BACK_COLOR = 0x000000FF;
    public const bool THREE_D_CAMERA = true;

    /// <summary>Degrees that the layer cameras see across the width of the virtual screen.</summary>
    public const float THREE_D_ANGLE = 39.6f;

    public const int MAX_TOUCH = 2;

    /// <summary>Seconds.</summary>
    public const float LONG_TAP_TIME = .5f;

    /// <summary>A finger that travels this far no longer taps.</summary>
    public const float TAP_OVER_LENGTH = Engine.Press.TapReach;

    public const float FLICK_LENGTH = 16;
    public const int TEXT_SIZE = 64;
    public const string TEXT_FONT_FILE = "Font/DFUDMaruGothicStdN-W6";
    public const int TEXT_LINE_MAX = 50;

    /// <summary>The most frames by which an animation moves on in one step.</summary>
    public const int AE_SKIP_FRAME = 4;

    public const uint AE_BUTTON_ON = 0xFFFFFFFF, AE_BUTTON_OFF = 0xE0E0E0FF;
    public const int SOUND_SE_MAX = 8;
    public const int MAX_VOICE_CHANNEL = 8;
}
