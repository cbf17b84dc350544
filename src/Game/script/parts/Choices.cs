using Script;
using Layers = AeId.EventChoice;

namespace EventScript;

/// <summary>A column of captioned buttons, of which the player takes one.</summary>
public static class Choices
{
    /// <summary>A button, its caption, and where the script goes on after it.</summary>
    public readonly record struct ChoicesCell(Qv.AePlayer Ae, string Text, int Label);

    /// <summary>From one button down to the next.</summary>
    const int SLIDE_POS = 162;

    static readonly List<ChoicesCell> choices_list_ = [];
    static Qv.Task? disp_task_, update_task_;

    /// <summary>Where the taken choice leads; -1 until one is taken.</summary>
    public static int DecideLabel { get; private set; } = -1;

    /// <summary>A choice has been taken.</summary>
    public static bool Tap { get; private set; }

    /// <summary>They are all there: a player who taps through the lines must see them before one is taken.</summary>
    internal static bool IsOpen =>
        choices_list_.Count > 0 && choices_list_.TrueForAll(static cell =>
            cell.Ae is { Ready: true, Active: true } && cell.Ae.Frame >= cell.Ae.GetMarkerData(Layers.Loop).StartFrame);

    /// <summary>For tests, which tap them.</summary>
    internal static IReadOnlyList<ChoicesCell> Cells => choices_list_;

    public static void AddSelectInfo(int jump_label, string text)
    {
        // The script's resources share one player for each animation, and every button needs its own.
        var button = Loader.AePlayer.LoadAsync(Id.Ae.EventChoice, Player.Resources.LoadAtlas(Id.Atlas.Event));
        choices_list_.Add(new(button, text, jump_label));
    }

    public static void Start()
    {
        for (var i = 0; i < choices_list_.Count; i++) choices_list_[i].Ae.Y = -SLIDE_POS * i;
        Tap = false;
        DecideLabel = -1;
        disp_task_ = new(Disp, Qv.Priority.USER_SCRIPT_EVENT_DISP);
        update_task_ = new(Update, Qv.Priority.USER_SCRIPT_EVENT_MAIN);
    }

    public static void End() => Destroy();

    /// <summary>The result stays as it is.</summary>
    public static void Destroy()
    {
        foreach (var cell in choices_list_) cell.Ae.Delete();
        choices_list_.Clear();
        disp_task_?.Clear();
        update_task_?.Clear();
    }

    static void Update()
    {
        if (Tap) End();
        else if (IsOpen) ReadTaps();
        else if (!choices_list_[0].Ae.Active && choices_list_.TrueForAll(static cell => cell.Ae.Ready))
            choices_list_.ForEach(Show);
    }

    static void Show(ChoicesCell cell)
    {
        cell.Ae[Layers.WhiteText_4].String = cell.Text;
        cell.Ae.UnscaleTime = true;
        cell.Ae.Play(Layers.In, Layers.Loop);
    }

    static void ReadTaps()
    {
        using var listening = Player.Listen();
        foreach (var cell in choices_list_)
        {
            if (!cell.Ae[Layers.Frame].Tap) continue;
            Tap = true;
            DecideLabel = cell.Label;
        }
        if (Tap) Sound.Se.Play(Id.PkgSe.SE002_sys_decide);
    }

    static void Disp()
    {
        // A button shows that it is pressed only while it sees the touches.
        using var listening = Player.Listen();
        foreach (var cell in choices_list_) Stage.Draw(cell.Ae, Qv.Layer.MAIN3);
    }
}
