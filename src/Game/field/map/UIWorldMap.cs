using System.Numerics;

/// <summary>
/// The choice of a field: their names as plain buttons on a dimmed map. Nothing leads here yet: the field map has no
/// button for it.
/// </summary>
public sealed class UIWorldMap : UIBase
{
    public enum Result
    {
        None,
        Home,
        Field,
    }

    readonly record struct FieldPoint(int FieldId, ButtonText Button);

    const int NameSize = 64;

    /// <summary>The content check keeps the fields to this many.</summary>
    static readonly Vector2[] s_pos_ = [new(-500, 300), new(0, 250), new(400, 200), new(100, -200)];

    static readonly Qv.ColorEx dim_ = new(0x807090FF);

    readonly List<FieldPoint> field_list_ = [];

    public UIReturnButton BackButton { get; set; }

    public Result Res { get; private set; }

    /// <summary>The chosen field; -1 while there is none.</summary>
    public int FieldId { get; private set; } = -1;

    public bool TapHome => BackButton.Tap;

    public override bool Ready => true;

    public override void Load()
    {
        base.Load();
        atlas_ = Loader.Atlas.LoadAsync(Id.Atlas.FieldTex_Field_01);
    }

    public override void Init()
    {
        foreach (var (field, place) in MasterData.Field.Values.Zip(s_pos_))
            field_list_.Add(new(field.id, new(field.name, place.X, place.Y, NameSize) { Color = Qv.ColorEx.White }));
    }

    public override void DispIn()
    {
        Res = Result.None;
        FieldId = -1;
    }

    public override void UpdateUI()
    {
        // A text button draws itself while it looks for a tap, so the picture behind it is drawn here too.
        if (atlas_.Ready)
            Qv.Sprite.Disp(atlas_[0], 0, 0, Qv.Define.DISP_W, Qv.Define.DISP_H, dim_, Qv.Attribute.NORMAL);
        foreach (var point in field_list_) point.Button.Update();
        if (Tapped(TapHome))
        {
            Res = Result.Home;
            return;
        }
        foreach (var point in field_list_)
        {
            if (!Tapped(point.Button.Tap)) continue;
            Res = Result.Field;
            FieldId = point.FieldId;
        }
    }

    public override void Delete()
    {
        base.Delete();
        field_list_.Clear();
    }
}
