using Script;

namespace EventScript;

/// <summary>The picture behind a story's figures.</summary>
public static class Bg
{
    const int NoPicture = -1;

    static int atlas_single_id_ = NoPicture;
    static Qv.Atlas atlas_single_;
    static Qv.AePlayer ae_;
    static Qv.Task? task_;
    static bool disp_;

    /// <summary>The picture is still to be put into its frame.</summary>
    static bool fast_ = true;

    /// <summary>Shows or hides the first sprite of an atlas. Hiding does not unload it.</summary>
    public static void Start(bool disp, int atlas_single_id)
    {
        disp_ = disp;
        if (atlas_single_id == atlas_single_id_) return;

        Delete();
        atlas_single_id_ = atlas_single_id;
        atlas_single_ = Player.Resources.LoadAtlas((Id.Atlas)atlas_single_id);
        ae_ = Player.Resources.Load(Id.Ae.EventBg, Id.Atlas.Event);
        task_ = new(Disp, Qv.Priority.USER_SCRIPT_EVENT_DISP);
    }

    public static void End()
    {
        disp_ = false;
        Delete();
    }

    public static void Delete()
    {
        fast_ = true;
        atlas_single_id_ = NoPicture;
        atlas_single_ = null!;
        ae_ = null!;
        task_?.Clear();
    }

    static void Disp()
    {
        if (!disp_ || !ae_.Ready || !atlas_single_.Ready) return;
        if (fast_)
        {
            fast_ = false;
            ae_[AeId.EventBg.BgPos].Texture = atlas_single_[0];
            ae_.Play();
        }
        Stage.Draw(ae_, Qv.Layer.MAIN2);
    }
}
