/*
 * Draws the slots of a figure in their stored order, later ones over earlier ones. Draw has Pose
 * work out one matrix for each bone, picks a picture for each slot from the swaps, and draws that
 * piece of the atlas through the matrix of the slot's bone. The figure's Y axis points up and the
 * canvas's down, which is why the scale is negative there. The canvas belongs to the caller and
 * gets its state back after each slot.
 */
using System.Numerics;
using Formats;
using SkiaSharp;

namespace ContentTests;

/// <summary>Draws a figure file at a moment of one of its movements.</summary>
public sealed class FigurePainter(SKCanvas canvas, FigureFile figure)
{
    readonly AtlasFile atlas_ = AtlasFile.Read(figure.Atlas);

    /// <param name="ground">Where the figure stands, in pixels.</param>
    /// <param name="scale">Pixels for one unit of the figure.</param>
    public void Draw(SKPoint ground, float scale, string movement, float seconds)
    {
        // A null or unknown name leaves anim null. Pose then gives the bones at rest and each slot
        // shows its picture 0.
        var anim = figure.Movements.FirstOrDefault(m => m.Name == movement);
        var bones = Pose(anim!, seconds);
        using var texture = Texture();
        foreach (var (slot, index) in figure.Slots.Select((slot, index) => (slot, index)))
        {
            // The last swap that has begun wins, so swaps have to be stored in order of time. With
            // swaps at .2 and .5 seconds, .4 shows the first of them and .1 shows picture 0.
            var shown = anim?.Swaps.LastOrDefault(swap => swap.Slot == index && swap.Time <= seconds)?.Picture ?? 0;
            var picture = slot.Pictures[shown];
            var bone = bones[slot.Bone];
            canvas.Save();
            canvas.Translate(ground.X, ground.Y);
            canvas.Scale(scale, -scale);
            // Matrix3x2 works on row vectors and SKMatrix on column vectors, so the values go in
            // transposed, with M31 and M32 as the shift. The call made last acts first: a picture
            // is moved to its corner, placed by its bone, scaled and flipped, and then set on the
            // ground.
            canvas.Concat(new SKMatrix(bone.M11, bone.M21, bone.M31, bone.M12, bone.M22, bone.M32, 0, 0, 1));
            canvas.Translate(picture.X0, picture.Y0);
            // The texture's lowest row comes first, so nothing is upside down here.
            var source = new SKRect(
                picture.U0 * atlas_.Width,
                picture.V0 * atlas_.Height,
                picture.U1 * atlas_.Width,
                picture.V1 * atlas_.Height);
            canvas.DrawImage(
                texture,
                source,
                new SKRect(0, 0, picture.X1 - picture.X0, picture.Y1 - picture.Y0),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.None));
            canvas.Restore();
        }
    }

    SKImage Texture()
    {
        var pixels = atlas_.Pixels.ToArray();
        // The atlas stores alpha first and Skia is told RGBA, so the first byte moves to the end.
        // The right side is read completely before anything is written.
        for (var i = 0; i < pixels.Length; i += 4)
            (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (pixels[i + 1], pixels[i + 2], pixels[i + 3], pixels[i]);
        return SKImage.FromPixelCopy(new SKImageInfo(atlas_.Width, atlas_.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), pixels);
    }

    Matrix3x2[] Pose(FigureFile.Movement anim, float seconds)
    {
        var bones = new Matrix3x2[figure.Bones.Length];
        // A parent must stand before its children in the list, because its finished matrix is read
        // here; a later one would still be all zeros.
        for (var i = 0; i < bones.Length; i++)
        {
            var bone = figure.Bones[i];
            // Several tracks may move one channel of a bone: offsets add up and scales multiply.
            // Without a track they come to 0 and 1, which is rest.
            IEnumerable<float> Values(FigureFile.Channel channel) =>
                anim?.Tracks.Where(t => t.Bone == i && t.Channel == channel).Select(t => t.At(seconds)) ?? [];
            float Offset(FigureFile.Channel channel) => Values(channel).Sum();
            float Factor(FigureFile.Channel channel) => Values(channel).Aggregate(1f, (all, one) => all * one);
            var pivot = new Vector2(bone.X, bone.Y);
            // The leftmost matrix acts first. With the pivot at (10, 0) and a turn of 90 degrees,
            // the point (12, 0) goes to (2, 0), then (0, 2), and the shift to place brings it to
            // (10, 2).
            var shape = Matrix3x2.CreateTranslation(-pivot)
                * Matrix3x2.CreateScale(Factor(FigureFile.Channel.ScaleX), Factor(FigureFile.Channel.ScaleY))
                * Matrix3x2.CreateRotation((bone.Turn + Offset(FigureFile.Channel.Turn)) * MathF.PI / 180);
            var place = pivot + new Vector2(Offset(FigureFile.Channel.X), Offset(FigureFile.Channel.Y));
            var parent = bone.Parent < 0 ? Matrix3x2.Identity : bones[bone.Parent];
            // An upright bone takes only its position from the parent and none of the parent's
            // turn or scale; other bones inherit the whole matrix.
            bones[i] = bone.Upright
                ? shape * Matrix3x2.CreateTranslation(Vector2.Transform(place, parent))
                : shape * Matrix3x2.CreateTranslation(place) * parent;
        }
        return bones;
    }
}
