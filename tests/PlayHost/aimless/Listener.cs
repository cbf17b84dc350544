using Engine;
using Qv;
using Touch = Qv.Touch;

namespace PlayHost;

/// <summary>
/// Listens while somebody plays: which taps that a layer took stayed without a sound, which buttons showed no pressed
/// look under the finger, and where no music played.
/// </summary>
public sealed class Listener
{
    /// <summary>Steps within which a sound counts as the answer to a tap. A dialog first loads, then sounds.</summary>
    const int Patience = 12;

    /// <summary>Steps without music that count as a silence, and not as a change of the tune.</summary>
    const int LongSilence = 150;

    readonly SortedDictionary<string, Tally> taps = [];

    /// <summary>The longest silence of each scene's screen, in steps.</summary>
    readonly SortedDictionary<string, int> silences = [];

    readonly List<AeLayer> tapped = [];

    /// <summary>The tap that waits for its sound, what showed before it, and its step.</summary>
    (Tally Tally, string Before, long Step)? waiting;

    /// <summary>Where and what showed when the finger went down.</summary>
    (string Screen, string Look, bool OnButton) press;

    bool sounded;
    int stepsWithoutMusic;

    sealed class Tally
    {
        public int Heard, Silent, SilentWithEffect, Pressed, Flat;
    }

    /// <summary>The topmost screen, dialog or window.</summary>
    static string Screen => Popup.System.Active ? "a message" : AimlessPlayer.Screen.Split(" > ")[^1];

    public IEnumerable<string> Report() =>
    [
        .. taps.Where(tap => tap.Value.SilentWithEffect > 0).Select(tap =>
            $"silent: {tap.Key}: {tap.Value.SilentWithEffect} of {tap.Value.Heard + tap.Value.Silent} taps"),
        .. taps.Where(tap => tap.Value is { Heard: 0, SilentWithEffect: 0, Silent: > 0 })
            .Select(tap => $"no answer: {tap.Key}: {tap.Value.Silent} taps"),
        // Icons, cells and check boxes answer by what they show afterwards.
        .. taps.Where(tap => tap.Value is { Pressed: 0, Flat: > 0 } && tap.Key.Contains("Button"))
            .Select(tap => $"no pressed look: {tap.Key}"),
        .. silences.Select(silence => $"no music: {silence.Key}: {silence.Value / App.TargetFrameRate} s"),
    ];

    /// <summary>Listens to a game until <see cref="Leave"/>.</summary>
    public void Join(GameHost game)
    {
        game.Stepping += AfterStep;
        AeLayer.Tapped += tapped.Add;
        Sound.Player.Given += NoteSound;
    }

    public void Leave()
    {
        AeLayer.Tapped -= tapped.Add;
        Sound.Player.Given -= NoteSound;
        waiting = null;
        stepsWithoutMusic = 0;
    }

    /// <summary>The blows of a fight answer no tap.</summary>
    void NoteSound(int group) =>
        sounded |= group == Qvam.Group.PkgSe || group != Qvam.Group.Bgm && BattlePlay.Core is not { IsMain: true };

    void AfterStep()
    {
        if (Input.Touches.Count > 0 && Input.Touches[0].Phase == TouchPhase.Began) NotePress();
        if (tapped.Count > 0) NoteTap();
        if (waiting is var (tally, before, step) && (sounded || App.Frame - step >= Patience))
        {
            if (sounded) tally.Heard++;
            else tally.Silent++;
            if (!sounded && Look() != before) tally.SilentWithEffect++;
            waiting = null;
        }

        ListenForMusic();
    }

    void ListenForMusic()
    {
        // A message about a fault stops the music on purpose, and a scene begins its own when it is uncovered.
        var excused = Popup.System.Active || LoaderScreen.IsDisp;
        stepsWithoutMusic = Sound.Bgm.Playing || excused ? 0 : stepsWithoutMusic + 1;
        if (stepsWithoutMusic <= LongSilence) return;
        var place = AimlessPlayer.Screen.Split(" > ")[0] + (BattlePlay.Core is { IsMain: true } ? ", fighting" : "");
        silences[place] = int.Max(silences.GetValueOrDefault(place), stepsWithoutMusic);
    }

    void NotePress()
    {
        // Whatever sounds from now on may be the answer to this touch.
        waiting = null;
        sounded = false;
        var onButton = Shown.AllLayers().Any(layer => IsButton(layer) && layer.CheckHit(Touch.X(0), Touch.Y(0)));
        press = (Screen, Look(), onButton);
    }

    void NoteTap()
    {
        var tally = Find($"{press.Screen} {string.Join('+', tapped.Select(Shown.NameOf).Distinct())}");
        tapped.Clear();
        if (press.OnButton) tally.Pressed++;
        else tally.Flat++;
        waiting = (tally, press.Look, App.Frame);
    }

    Tally Find(string tap) => taps.TryGetValue(tap, out var tally) ? tally : taps[tap] = new();

    static bool IsButton(AeLayer layer) =>
        layer is AeLayerButton or AeLayerButtonColor || layer is AeLayerMonoEx grey && IsButton(grey.Original);

    /// <summary>What shows, without what moves by itself: the running texts of countdowns have a colon.</summary>
    static string Look() => string.Join(' ',
    [
        Screen,
        .. Shown.Layers().Where(one => !one.Layer.String.Contains(':')).Select(one => one.Name + one.Layer.String),
    ]);
}
