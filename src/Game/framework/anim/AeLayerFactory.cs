using System.Diagnostics.CodeAnalysis;
using Formats;

namespace Qv;

/// <summary>
/// Makes the layer objects of a player from the records of its file. Runs on any thread; what could not be played is
/// refused by name.
/// </summary>
internal sealed class AeLayerFactory(AnimationFile file, Atlas[] atlases)
{
    const int LargestFont = 1000;

    /// <summary>Space between the lines of a text, for its size: without it they touch.</summary>
    const float LineGap = .3f;

    public AePlayer.LayerData Make(AnimationLayer layer) => new()
    {
        AeLayer = MakeLayer(layer),
        W = layer.Width,
        H = layer.Height,
        in_frame_ = layer.InFrame,
        out_frame_ = layer.OutFrame,
        frame_ = Keys(layer),
    };

    AePlayer.FrameData[] Keys(AnimationLayer layer)
    {
        if (layer.Blend >= (int)Attribute.MAX) throw Refuse(layer, $"blends in the unknown way {layer.Blend}");
        var keys = new AePlayer.FrameData[layer.Keys.Length + 1];
        for (var i = 0; i < layer.Keys.Length; i++)
        {
            ref var key = ref layer.Keys[i];
            keys[i] = new()
            {
                Attr = (Attribute)layer.Blend,
                Frame = key.Frame,
                Color = key.Color,
                Color2 = key.Color2,
                XX = key.XX,
                XY = key.XY,
                XZ = key.XZ,
                XW = key.XW,
                YX = key.YX,
                YY = key.YY,
                YZ = key.YZ,
                YW = key.YW,
                WX = key.WX,
                WY = key.WY,
                WZ = key.WZ,
                WW = key.WW,
            };
        }
        keys[^1].Frame = file.LastFrame + 1;
        return keys;
    }

    AeLayer MakeLayer(AnimationLayer layer)
    {
        var (atlas, no) = FindSprite(layer.Sprite);
        var sprite = atlas?[no];
        switch (layer.Kind)
        {
            case AnimationLayerKind.Sprite:
                return IsCycle(layer, atlas, no)
                    ? new AeLayerAtlas.Anime(atlas, no, layer.AnimeSize, layer.AnimeFrames)
                    : new AeLayerAtlas(sprite);
            case AnimationLayerKind.Sprite3d:
                var plane = IsCycle(layer, atlas, no)
                    ? new AeLayerAtlas3d.Anime3d(atlas, no, layer.AnimeSize, layer.AnimeFrames)
                    : new AeLayerAtlas3d(sprite);
                plane.ZTest = !layer.DepthTestOff;
                return plane;
            case AnimationLayerKind.Mask:
                return layer.Sprite.Length == 0 ? new AeLayer() : new AeLayerMask(sprite ?? throw NoSprite(layer));
            case AnimationLayerKind.Particle:
                return new AeLayerParticle(
                    layer.RingSize,
                    ParticleTexture(layer),
                    layer.Fade < AeLayerParticle.FadeCount
                        ? layer.Fade
                        : throw Refuse(layer, $"fades in the unknown way {layer.Fade}"));
            case AnimationLayerKind.Particle3d:
                return MakeParticle3d(layer, atlas, no);
            case AnimationLayerKind.Text:
                return new AeLayerText("", Style(layer), ColorEx.White);
            case AnimationLayerKind.Text3d:
                return new AeLayerText3d("", Style(layer), ColorEx.White) { ZTest = !layer.DepthTestOff };
            case AnimationLayerKind.Nested:
                return new AeLayerAe(null);
            case AnimationLayerKind.Event:
                return new AeLayerEvent();
            case AnimationLayerKind.Button:
                return MakeButton(layer, atlas, sprite);
            case AnimationLayerKind.Number:
                return new AeLayerNumber(atlas!, no, layer.RightAligned, layer.Digits);
            default:
                throw Refuse(layer, $"is of the unknown kind {layer.Kind}");
        }
    }

    AeLayer MakeButton(AnimationLayer layer, Atlas? atlas, Atlas.Texture? sprite)
    {
        if (layer.Sprite.Length == 0) return new AeLayerAtlas(null);
        if (atlas == null || sprite == null) throw NoSprite(layer);
        var pressed = atlas.GetTextureNo(layer.Sprite + "On");
        return pressed >= 0
            ? new AeLayerButton(sprite, atlas[pressed])
            : new AeLayerButtonColor(sprite, Define.AE_BUTTON_OFF, Define.AE_BUTTON_ON);
    }

    static AeLayerParticle3d MakeParticle3d(AnimationLayer layer, Atlas? atlas, int no)
    {
        const byte OwnSprite = 255;
        if (layer.ParticleTexture != OwnSprite)
            return new AeLayerParticle3d(
                layer.RingSize, ParticleTexture(layer), layer.GravityX, layer.GravityY, layer.GravityZ, layer.FadeRate);
        if (atlas == null) throw NoSprite(layer);
        IsCycle(layer, atlas, no);
        return new AeLayerParticle3d(layer.RingSize, atlas, no, layer.AnimeSize, layer.AnimeFrames, layer.GravityX,
            layer.GravityY, layer.GravityZ, layer.FadeRate);
    }

    // The first atlas that knows the name supplies the sprite.
    (Atlas?, int) FindSprite(string name)
    {
        if (name.Length > 0)
            foreach (var atlas in atlases)
            {
                var no = atlas.GetTextureNo(name);
                if (no >= 0) return (atlas, no);
            }
        return (null, -1);
    }

    static bool IsCycle(AnimationLayer layer, [NotNullWhen(true)] Atlas? atlas, int no)
    {
        if (layer.AnimeSize == 0 || atlas == null) return false;
        return layer.AnimeSize > 0 && no + layer.AnimeSize <= atlas.Length ? true
            : throw Refuse(
                layer, $"cycles through {layer.AnimeSize} sprites from {layer.Sprite} on, more than the atlas has");
    }

    static int ParticleTexture(AnimationLayer layer) =>
        layer.ParticleTexture < AeParticleData.Tex.Length
            ? layer.ParticleTexture
            : throw Refuse(layer, $"shows the unknown particle {layer.ParticleTexture}");

    static Text.Environment Style(AnimationLayer layer)
    {
        if (!(layer.Height < LargestFont)) throw Refuse(layer, $"has the text size {layer.Height}");
        var alignment = layer.Align switch { 0 => 1, 1 => 0, _ => 2 };
        var style = new Text.Environment(global::System.Math.Max((int)layer.Height, 1), alignment, 0, 0, true);
        style.SpacingY = style.FontSize * LineGap;
        if (layer.Outline > 0) style.SetEdge(layer.Outline, layer.OutlineColor);
        return style;
    }

    static InvalidDataException NoSprite(AnimationLayer layer) =>
        Refuse(layer, $"needs the sprite {layer.Sprite}, which no atlas has");

    static InvalidDataException Refuse(AnimationLayer layer, string why) => new($"the layer {layer.Name} {why}");
}
