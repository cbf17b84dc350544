using Engine;

namespace Util;

/// <summary>The system's back key, Escape on a keyboard: asks whether to end the game.</summary>
public static class AndroidSupport
{
    public static void Update()
    {
        if (!Input.BackPressed || Popup.System.Active) return;
        PopupWrapper.YesNoWindow(UserText.QUIT_TEXT, null, App.Quit, UserText.QUIT_NO, UserText.QUIT_YES);
    }
}
