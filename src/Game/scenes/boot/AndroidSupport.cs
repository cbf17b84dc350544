using Engine;

namespace Util;

/// <summary>The system's back key, Escape on a keyboard: asks whether to end the game.</summary>
public static class AndroidSupport
{
    public static void Update()
    {
        if (Input.BackPressed) QuitQuestion.Ask();
    }
}
