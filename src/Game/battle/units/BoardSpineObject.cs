using Engine;
using Formats;

/// <summary>
/// The figure of a unit on the board. It follows its <see cref="SpineObject.Parent"/> but doesn't hang below it,
/// because there it would be tilted and scaled with the board.
/// </summary>
public sealed class BoardSpineObject : SpineObject
{
    public const string EFFECT_ROOT = "Ef_Root";

    readonly List<FigureFile.Bone> bone_list_ = [];

    /// <summary>The bones at which effects play.</summary>
    public List<FigureFile.Bone> EfRoot => bone_list_;

    public override void Init(SceneObject spine_obj, Id.Prefab id)
    {
        base.Init(spine_obj, id);
        var bones = SkeletonAnim?.Data?.File.Bones ?? [];
        bone_list_.AddRange(bones.Where(bone => bone.Name.StartsWith(EFFECT_ROOT, StringComparison.Ordinal)));
    }

    public override void Delete()
    {
        base.Delete();
        bone_list_.Clear();
    }

    /// <summary>
    /// Moves the figure to its unit. The lower it stands on the screen, the further in front it is drawn.
    /// </summary>
    public void UpdatePos(Camera? camera = null)
    {
        if (Parent == null) return;
        Trans.Position = Parent.Position;
        SortingOrder = DEFAULT_ORDER - (int)Trans.LocalPosition.Y;
    }
}
