using System.Numerics;
using TestHost;
using Xunit;

namespace Engine.Tests;

/// <summary>Pictures drawn through the real passes.</summary>
public class DrawingTests
{
    static void Quad(float x, float y, float w, float h, uint color, float z = 0)
    {
        var to = Graphics.Quads();
        to[0].Set(x - w / 2, y - h / 2, z, 0, 0, color);
        to[1].Set(x + w / 2, y - h / 2, z, 1, 0, color);
        to[2].Set(x + w / 2, y + h / 2, z, 1, 1, color);
        to[3].Set(x - w / 2, y + h / 2, z, 0, 1, color);
    }

    static Camera Layer(int depth, ClearFlags clear, Action draw)
    {
        var camera = new SceneObject("layer").Add<Camera>();
        camera.Depth = depth;
        camera.Clear = clear;
        camera.FieldOfView = MathF.Atan2(540, 2666.5024f) * 360 / MathF.PI;
        camera.Near = 1;
        camera.Far = 2666.5024f * 4 + 1;
        camera.Object.LocalPosition = new Vector3(0, 0, -2666.5024f);
        camera.AfterRender += draw;
        return camera;
    }

    [Fact]
    public void LayersCoverEachOtherByDepthWhateverTheirOrderOfMaking()
    {
        using var host = new EngineHost(960, 540);
        uint[] colors = [0xFF0000FF, 0x00FF00FF, 0x0000FFFF, 0xFFFF00FF, 0x00FFFFFF, 0xFF00FFFF];
        var material = new Material("Qv/QvColor");
        for (var i = 5; i >= 0; i--)
        {
            var at = i;
            Layer(10 + i * 10, i == 0 ? ClearFlags.ColorAndDepth : ClearFlags.Nothing, () =>
            {
                Graphics.SetPass(material, 0);
                Quad(-600 + at * 200, 0, 300, 300, colors[at]);
            });
        }

        var picture = host.TakePicture();
        for (var i = 0; i < 6; i++) Assert.Equal((int)(colors[i] >> 8), picture.At(480 - 300 + i * 100 - 40, 270));
        Assert.Equal(0xFF00FF, picture.At(480 + 270, 270));
        Assert.Equal(0, picture.At(20, 20));
        Assert.Equal(6, Graphics.DrawCalls);
    }
}
