using System.Numerics;

/// <summary>How the summon screens put a character's figure on the stage.</summary>
public static class SummonFigure
{
    /// <summary>Stands the figure with its feet at that point and lets it idle.</summary>
    public static void Stand(SpineObject figure, float x, float y, float scale, Qv.Layer layer)
    {
        figure.GameObj.LocalPosition = new(x, y, 0);
        figure.GameObj.LocalScale = new Vector3(scale);
        SpineCamera.Instance.Set(figure.GameObj, layer);
        figure.Visible = true;
        figure.SetAnimation("IDLE", true);
    }
}
