using QvUtil;

namespace Script;

/// <summary>The animations and atlases of one script; they end with it.</summary>
public sealed class Resources
{
    readonly Dictionary<Id.Ae, Qv.AePlayer> dic_ae_ = [];
    readonly Dictionary<Id.Atlas, Qv.Atlas> dic_atlas_ = [];

    /// <summary>Shows the script's figures.</summary>
    public Engine.Camera CharaCamera { get; set; } = SpineCamera.Instance.Item(Qv.Layer.MAIN2_SPINE);

    public Qv.Atlas LoadAtlas(Id.Atlas id)
    {
        if (!dic_atlas_.TryGetValue(id, out var atlas)) dic_atlas_[id] = atlas = Loader.Atlas.LoadAsync(id);
        return atlas;
    }

    /// <summary>One player for each animation, built on the atlas that was named first.</summary>
    public Qv.AePlayer Load(Id.Ae ae, Id.Atlas atlas)
    {
        var sprites = LoadAtlas(atlas);
        if (!dic_ae_.TryGetValue(ae, out var player)) dic_ae_[ae] = player = Loader.AePlayer.LoadAsync(ae, sprites);
        return player;
    }

    /// <summary>A new scene has new cameras.</summary>
    public void Reset()
    {
        CharaCamera = SpineCamera.Instance.Item(Qv.Layer.MAIN2_SPINE);
        SpineCamera.Instance.Visible(true, Qv.Layer.MAIN2_SPINE);
    }

    /// <summary>Ends every part of the script and gives back what it has loaded.</summary>
    public void Delete()
    {
        Clear.EndStage();
        EventScript.TouchAe.End();
        EventScript.Touch.End();
        EventScript.TouchObj.End();
        EventScript.Filter.End();
        TutorialMasks.Hide();
        CharaCamera = null!;

        foreach (var player in dic_ae_.Values) player.SafeDelete();
        foreach (var atlas in dic_atlas_.Values) atlas.SafeDelete();
        dic_ae_.Clear();
        dic_atlas_.Clear();
    }
}
