using System.Numerics;

namespace Qv;

/// <summary>A draw layer: its camera and the requests of this frame, drawn in the order of their coming.</summary>
public sealed class LayerObject : Engine.Component
{
    DrawObject? start_, now_;
    bool three_d_;
    Engine.Camera camera_;

    public Engine.Camera Camera => camera_;

    public void Init(Engine.Camera camera, bool three_d, Layer layer, float depth, Engine.ClearFlags clear)
    {
        camera_ = camera;
        three_d_ = three_d;
        camera.Background = new ColorEx(Define.BACK_COLOR);
        camera.Clear = clear;
        camera.CullingMask = 1u << (int)layer;
        camera.Depth = depth;
        camera.AfterRender += Draw;
        if (three_d) Object.LocalPosition = new Vector3(0, 0, -Graphic.ScreenLength);
        Resize();
    }

    /// <summary>Fits the camera to the virtual screen: at depth 0 it sees exactly that. It stays where it is.</summary>
    public void Resize()
    {
        camera_.Orthographic = !three_d_;
        camera_.OrthographicSize = Graphic.ScreenH / 2;
        if (three_d_)
        {
            camera_.FieldOfView = MathF.Atan2(Graphic.ScreenH / 2, Graphic.ScreenLength) * 360 / MathF.PI;
            camera_.Near = 1;
            camera_.Far = Graphic.ScreenLength * 4 + 1;
        }
        else
        {
            camera_.Near = -1;
            camera_.Far = 1;
        }
    }

    public void Disp(DrawObject draw)
    {
        // Queued twice, it would link to itself.
        if (draw.Queued) return;
        draw.Queued = true;
        draw.Next = null;
        if (now_ == null) start_ = draw;
        else now_.Next = draw;
        now_ = draw;
    }

    /// <summary>Empties the list and lets go of its textures.</summary>
    public void Clear()
    {
        for (var draw = start_; draw != null; draw = draw.Next)
        {
            draw.Clear();
            draw.Queued = false;
        }
        start_ = now_ = null;
    }

    protected override void OnDestroy() => Clear();

    void Draw()
    {
        DrawObject.SetMaterialNull();
        for (var draw = start_; draw != null; draw = draw.Next) draw.Draw();
    }
}
