/*
 * Setting Visible only records what is wanted; the task that Start creates plays the animation in
 * or out from Disp. Start has to come first, because on an inactive filter it discards an earlier
 * setting.
 */
using QvUtil;
using Script;

namespace EventScript;

/// <summary>Darkens the screen while the tutorial explains something.</summary>
public static class Filter
{
    static Qv.AePlayer ae_;
    static Qv.Task? task_;
    static bool active_, visible_;

    /// <summary>A change of <see cref="Visible"/> is still to be played.</summary>
    static bool changed_;

    public static bool Visible
    {
        // Delete leaves visible_ as it was, so active_ has to count too.
        internal get => active_ && visible_;
        set
        {
            changed_ |= value != visible_;
            visible_ = value;
        }
    }

    public static void Start()
    {
        if (active_) return;
        active_ = true;
        visible_ = false;
        changed_ = false;
        ae_ = Player.Resources.Load(Id.Ae.Tutorial_BlackFilter, Id.Atlas.Tutorial);
        task_ = new(Disp, Qv.Priority.USER_SCRIPT_EVENT_FILTER);
    }

    public static void End() => Delete();

    public static void Delete()
    {
        active_ = false;
        ae_ = null!;
        task_?.Clear();
    }

    static void Disp()
    {
        // A change made during loading isn't lost: changed_ stays set until the animation can
        // play.
        if (!ae_.Ready) return;
        if (changed_)
        {
            changed_ = false;
            ae_.UnscaleTime = true;
            if (visible_) ae_.PlayIn();
            else ae_.PlayOut();
        }
        Stage.Draw(ae_, Qv.Layer.MAIN2);
    }
}
