using System.Text;

namespace Qv;

/// <summary>
/// Lines of text in the upper left corner, for a developer. A line shows for one frame: add it in every frame to keep
/// it.
/// </summary>
public sealed class DebugDisp : Engine.Component
{
    static DebugDisp instance_;

    readonly StringBuilder str_ = new(1024);
    string text_ = "";
    Text.Environment style_;
    Task task_;

    /// <summary>Width of the outline in pixels, and the virtual units of a pixel.</summary>
    int offset_;
    float unit_;

    /// <summary>For tests: what is drawn, and its measures in pixels.</summary>
    internal static (string Text, int FontSize, int Outline) Shown =>
        (instance_.text_, instance_.style_.FontSize, instance_.offset_);

    public static void Disp(string str)
    {
        if (instance_ is not { Destroyed: false })
        {
            instance_ = EngineEx.Create<DebugDisp>("DebugSystem");
            instance_.Object.KeepOverScenes();
        }
        instance_.str_.Append(str).Append('\n');
    }

    protected override void OnCreate()
    {
        var height = Engine.Window.Height;
        style_ = new(global::System.Math.Max(height / 32, 1), 0, -1, 1, false);
        style_.SpacingY = style_.FontSize / 4;
        offset_ = global::System.Math.Max(height / 256, 1);
        unit_ = Graphic.ScreenH / height;
        task_ = new(Draw, Priority.DEBUG_METER);
    }

    protected override void OnUpdate()
    {
        text_ = str_.ToString();
        str_.Clear();
    }

    protected override void OnDestroy() => task_.Clear();

    void Draw()
    {
        if (text_ == "") return;
        Graphic.SetLayer(Layer.FRONT);
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
                if (row != 1 || column != 1) Draw(column, row, ColorEx.Black);
        }
        Draw(1, 1, ColorEx.White);
        Graphic.SetLayer(Layer.MAIN);
    }

    void Draw(int column, int row, ColorEx color)
    {
        var step = offset_ * unit_;
        var (x, y) = (column * step - Define.DISP_W / 2, Define.DISP_H / 2 - row * step);
        Text.Disp(text_, x, y, color, style_, unit_, unit_);
    }
}
