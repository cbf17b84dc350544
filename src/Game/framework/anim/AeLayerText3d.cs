/*
 * Builds a matrix from the key's two axes and its origin, moved by the player's place, and draws
 * the base's text on that plane.
 */
using System.Numerics;

namespace Qv;

/// <summary>A text on a plane in space, in front of or behind 3D sprites.</summary>
public class AeLayerText3d(string text, Text.Environment environment, ColorEx color)
    : AeLayerText(text, environment, color)
{
    bool ztest_ = true;

    public override bool ZTest { get => ztest_; set => ztest_ = value; }

    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        var plane = Matrix4x4.Identity;
        plane.M11 = key.XX;
        plane.M12 = key.XY;
        plane.M13 = key.XZ;
        plane.M21 = key.YX;
        plane.M22 = key.YY;
        plane.M23 = key.YZ;
        plane.Translation = new(player.X + key.WX, player.Y + key.WY, key.WZ);
        Env.PivotX = key.XW;
        Env.PivotY = key.YW;
        // AddPass is shared state that other drawing reads, such as the atlas particles, so the
        // old value returns after the text.
        var pass = Graphic.AddPass;
        Graphic.AddPass = ztest_ ? 3 : 0;
        Text.Disp(Shown, plane, Shade(player, Col * key.Color), Env);
        Graphic.AddPass = pass;
    }
}
