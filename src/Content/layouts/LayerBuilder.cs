/*
 * Builds an AnimationLayer and its keys from one parsed line. Build looks up the kind, and Fill
 * with its helpers splits the options in two: what stays the same goes into the layer, what a pose
 * can change goes into a Placement. The placement and a pose then make the keys, a single one at
 * rest or those that Bake keeps for a movement. LayerLine remembers which options were asked for,
 * so all reading comes before CheckOptions. The markers and the last frame must be complete when
 * the builder is made.
 */
using System.Numerics;
using Content.Pictures;
using Formats;

namespace Content.Layouts;

/// <summary>
/// Makes one layer of a layout: what its kind stores, and a key wherever its movement changes something.
/// </summary>
public sealed class LayerBuilder(
    Styles styles, IReadOnlyList<SpriteTable> atlases, IReadOnlyList<AnimationMarker> markers, int last)
{
    /// <summary>The twelve sprites of a number: digits, point and minus.</summary>
    const int Glyphs = 12;

    /// <summary>
    /// Units that a finger needs; how much larger than drawn a sprite may show; sprites up to this size are of one
    /// colour and stretch well.
    /// </summary>
    const float Finger = 88, Blur = 1.3f, Plain = 16;

    /// <summary>
    /// A word's position is the byte stored in the layer, "screen" being 2, so a change of order
    /// changes what the files say. The same holds for the two lists below.
    /// </summary>
    static readonly string[] Blends = ["normal", "plus", "screen", "sepia", "mono"];
    static readonly string[] Fades = ["none", "round", "line", "rise", "both"];
    static readonly string[] Grains = ["Star", "Ball", "Glow", "SoftBall", "Bubble"];

    /// <summary>
    /// "area" shares its kind with "sprite"; Fill tells them apart by the word in the line.
    /// </summary>
    static readonly Dictionary<string, AnimationLayerKind> Kinds = new()
    {
        ["sprite"] = AnimationLayerKind.Sprite,
        ["area"] = AnimationLayerKind.Sprite,
        ["sprite3"] = AnimationLayerKind.Sprite3d,
        ["mask"] = AnimationLayerKind.Mask,
        ["dust"] = AnimationLayerKind.Particle,
        ["dust3"] = AnimationLayerKind.Particle3d,
        ["text"] = AnimationLayerKind.Text,
        ["text3"] = AnimationLayerKind.Text3d,
        ["ae"] = AnimationLayerKind.Nested,
        ["event"] = AnimationLayerKind.Event,
        ["button"] = AnimationLayerKind.Button,
        ["number"] = AnimationLayerKind.Number,
    };

    public AnimationLayer Build(LayerLine source, Vector3 origin)
    {
        var line = source.Line;
        if (!Kinds.TryGetValue(source.Kind, out var kind))
            throw line.Wrong("kind", $"there is no layer kind {source.Kind}");
        var layer = new AnimationLayer
        {
            Name = source.Name,
            Kind = kind,
            Blend = (byte)source.Choice("blend", "normal", Blends),
            InFrame = line.Whole(source.Option("in", "0"), 0),
            OutFrame = line.Whole(source.Option("out", $"{last}"), 0),
        };
        // Opaque white unless Fill finds a colour; the lowest byte is the alpha that a pose fades.
        var place = new Placement
        {
            Origin = origin,
            Point = source.Position,
            Turn = source.Number("turn", 0),
            Color = 0xffffffff,
        };
        // Placement is a struct, so it goes by reference; a copy would lose what Fill writes.
        Fill(layer, source, ref place);
        var (movement, delay) = ReadMovement(source);
        // An option counts as known once it has been asked for. A "yaw" on a flat sprite is
        // therefore refused here, because Fill returns before it reads that one.
        source.CheckOptions();
        layer.Keys = movement == null ? [place.Key(kind, Pose.Still)] : Bake(kind, place, movement, delay);
        return layer;
    }

    /// <summary>
    /// Tries every frame and keeps a key where it differs from the last one kept. With "y 0&gt;10
    /// lin" over 0..10 of a marker that starts at 20, keys stand at 0 and at 21 to 30.
    /// </summary>
    AnimationKey[] Bake(AnimationLayerKind kind, Placement place, Movement movement, int delay)
    {
        var keys = new List<AnimationKey>();
        for (var frame = 0; frame <= last; frame++)
        {
            var key = place.Key(kind, movement.At(frame, markers, delay));
            // The new key borrows the kept key's frame for the comparison, so that the frame
            // number alone never makes a difference. Its own frame is set once it is to be kept.
            if (keys.Count > 0) key.Frame = keys[^1].Frame;
            if (keys.Count > 0 && key.Equals(keys[^1])) continue;
            key.Frame = (short)frame;
            keys.Add(key);
        }
        return [.. keys];
    }

    (Movement, int) ReadMovement(LayerLine source)
    {
        // The default is a null movement, which Build takes as a layer at rest.
        if (source.Option("fx") is not { } word) return default;
        // "fx=pop+6" is the movement pop, its first clause six frames later.
        var parts = word.Split('+');
        var movement = styles.Movement(source.Line, parts[0]);
        var delay = parts.Length > 1 ? source.Line.Whole(parts[1], 0) : 0;
        // This check must come before Bake: Movement.At takes each marker with First, which throws
        // when there is none.
        return movement.Misfit(markers, delay) is { } why
            ? throw source.Line.Wrong("movement", why)
            : (movement, delay);
    }

    void Fill(AnimationLayer layer, LayerLine source, ref Placement place)
    {
        switch (layer.Kind)
        {
            // Texts and dust read "c" in their own way and have no "size", so they leave before
            // the common part below.
            case AnimationLayerKind.Text or AnimationLayerKind.Text3d:
                FillText(layer, source, ref place);
                return;
            case AnimationLayerKind.Particle or AnimationLayerKind.Particle3d:
                FillDust(layer, source, ref place);
                return;
            // For these kinds the source word is the box itself, such as 200x100, and no sprite is
            // looked up.
            case AnimationLayerKind.Nested or AnimationLayerKind.Event:
                (layer.Width, layer.Height) = source.Line.Pair(source.Source, "x");
                break;
            default:
                if (source.Kind == "area") (layer.Width, layer.Height) = source.Line.Pair(source.Source, "x");
                else FillSprite(layer, source);
                break;
        }
        if (source.Option("c") is { } color) place.Color = styles.Color(source.Line, color);
        // The drawn size is kept before "size" replaces it, since the next check compares the two.
        var (width, height) = (layer.Width, layer.Height);
        if (source.Option("size") is { } size) (layer.Width, layer.Height) = source.Line.Pair(size, "x");
        // The side that grows more decides: a 40 x 40 sprite may show at 50 x 50 (1.25) but not at
        // 60 x 40 (1.5). One of 16 x 200 passes at any size. The first test also keeps a width or
        // height of 0 out of the divisions.
        if (Math.Min(width, height) > Plain && Math.Max(layer.Width / width, layer.Height / height) > Blur)
            throw source.Line.Wrong(
                "size", $"{source.Source} is {width} x {height} and would blur at {layer.Width} x {layer.Height}");
        // Judged after "size", but the blur limit still holds: a 60 x 60 sprite cannot be
        // stretched to 88, while one of 68 x 68 can.
        if (layer.Kind == AnimationLayerKind.Button && Math.Min(layer.Width, layer.Height) < Finger)
            throw source.Line.Wrong(
                "size", $"a finger needs {Finger} x {Finger}, this is {layer.Width} x {layer.Height}");
        (place.Width, place.Height) = (layer.Width, layer.Height);
        if (layer.Kind != AnimationLayerKind.Sprite3d) return;
        layer.DepthTestOff = source.Choice("ztest", "on", "on", "off") == 1;
        place.Tilt = source.Number("tilt", 0);
        place.Yaw = source.Number("yaw", 0);
    }

    void FillSprite(AnimationLayer layer, LayerLine source)
    {
        var (atlas, at) = FindSprite(source);
        layer.Sprite = source.Source;
        (layer.Width, layer.Height) = (atlas[at].Width, atlas[at].Height);
        if (layer.Kind == AnimationLayerKind.Number)
        {
            // A number that starts at index 5 uses 5 to 16, so the atlas must hold at least 17
            // sprites.
            if (at + Glyphs > atlas.Count)
                throw source.Line.Wrong("sprite", $"a number needs {Glyphs} sprites in a row, from {source.Source} on");
            layer.RightAligned = source.Choice("right", "no", "no", "yes") == 1;
            layer.Digits = (byte)source.Line.Whole(source.Option("digits", "0"), 0, 27);
        }
        else ReadCycle(layer, source, atlas, at);
    }

    (SpriteTable Atlas, int Index) FindSprite(LayerLine source)
    {
        // The atlases are searched in the order of the layout's first line; where two have the
        // name, the earlier one wins.
        foreach (var atlas in atlases)
            if (atlas.IndexOf(source.Source) is >= 0 and var at) return (atlas, at);
        throw source.Line.Wrong(
            "sprite", $"no sprite {source.Source} in {string.Join(", ", atlases.Select(atlas => atlas.Atlas))}");
    }

    // "anim=8/3": eight sprites from the named one on, three ticks each.
    static void ReadCycle(AnimationLayer layer, LayerLine source, SpriteTable atlas, int at)
    {
        if (source.Option("anim") is not { } word) return;
        var (size, frames) = source.Line.Pair(word, "/");
        layer.AnimeSize = (short)size;
        layer.AnimeFrames = (short)frames;
        // With the first sprite at index 10, "anim=8/3" needs an atlas of at least 18. A fault
        // throws, so the half-filled layer goes no further.
        if (size < 1 || frames < 1 || at + size > atlas.Count)
            throw source.Line.Wrong("sprite", $"{atlas.Atlas} has no {size} sprites from {source.Source} on");
    }

    void FillText(AnimationLayer layer, LayerLine source, ref Placement place)
    {
        var style = styles.Text(source.Line, source.Source);
        // "with" makes a changed copy, so other layers that use the same style keep its colour and
        // edge.
        if (source.Option("c") is { } color) style = style with { Color = styles.Color(source.Line, color) };
        if (source.Option("edge") is { } edge)
        {
            var (width, edgeColor) = styles.Edge(source.Line, edge);
            style = style with { Edge = width, EdgeColor = edgeColor };
        }
        layer.Height = style.Size;
        layer.Align = style.AlignCode;
        layer.Outline = style.Edge;
        layer.OutlineColor = style.EdgeColor;
        place.Color = style.Color;
        place.Pivot = style.Pivot;
        if (layer.Kind != AnimationLayerKind.Text3d) return;
        layer.DepthTestOff = source.Choice("ztest", "on", "on", "off") == 1;
        place.Tilt = source.Number("tilt", 0);
        place.Yaw = source.Number("yaw", 0);
    }

    void FillDust(AnimationLayer layer, LayerLine source, ref Placement place)
    {
        var line = source.Line;
        var spatial = layer.Kind == AnimationLayerKind.Particle3d;
        var texture = Array.IndexOf(Grains, source.Source);
        // A sprite's name gives -1 here, which the cast turns into 255 in unchecked arithmetic. It
        // stays so for dust3, which then takes a sprite from the atlases; flat dust is refused
        // next.
        layer.ParticleTexture = (byte)texture;
        if (texture < 0 && !spatial)
            throw line.Wrong("sprite", $"{source.Source} is none of {string.Join(", ", Grains)}");
        if (texture < 0) FillSprite(layer, source);

        var every = source.Number("every", 2);
        var life = source.Number("life", 30);
        // Must stand before the divisions by every below and by life in Placement.Key.
        if (every <= 0 || life < 1) throw line.Wrong("number", "every and life are above 0");
        // Slots for all that live at once; the ring is a power of two.
        var needed = (int)BitOperations.RoundUpToPowerOf2((uint)(life / every) + 2);
        // By default life 30 and every 2 give 15 grains, 17 with the reserve, and so a ring of 32.
        // A given ring of 16 passes too, as it is above 15.
        layer.RingSize = line.Whole(source.Option("ring", $"{needed}"), 1);
        if (!int.IsPow2(layer.RingSize) || layer.RingSize <= life / every)
            throw line.Wrong("number", $"ring is a power of two above life / every, for instance {needed}");

        var grain = source.Option("grain", "8").Split('~');
        // "grain=4>12~2" runs from 4 to 12 with a spread of 2; a lone number serves as both first
        // and last.
        var (first, final) = grain[0].Contains('>')
            ? line.Pair(grain[0], ">")
            : (line.Number(grain[0]), line.Number(grain[0]));
        var colors = source.Option("c", "white").Split('>');
        var area = source.Numbers("area", "0", 'x', spatial ? 3 : 2);
        place.Color = styles.Color(line, colors[0]);
        place.Dust = new()
        {
            Every = every,
            Life = life,
            Speed = source.Number("speed", 0),
            Area = new(area[0], area[1], spatial ? area[2] : 0),
            First = first,
            Last = final,
            Spread = grain.Length > 1 ? line.Number(grain[1]) : 0,
            EndColor = styles.Color(line, colors[^1]),
        };
        // "fade" is a rate for dust3 and one of the words in Fades for flat dust.
        if (spatial)
        {
            var pull = source.Numbers("pull", "0", ',', 3);
            layer.GravityX = pull[0];
            layer.GravityY = pull[1];
            layer.GravityZ = pull[2];
            layer.FadeRate = source.Number("fade", 0);
        }
        else
        {
            // Has to follow the assignment of place.Dust above, which would set it back to 0.
            place.Dust.Fall = source.Number("fall", 0);
            layer.Fade = (byte)source.Choice("fade", "none", Fades);
        }
    }
}
