using Qv;

namespace Preview;

/// <summary>
/// Layouts on top of each other, with stand-ins for the game's code. Those behind a figure lie on the back layer.
/// </summary>
public sealed class Screen
{
    const uint Ground = 0x7D7086FF;

    /// <summary>Layouts in layouts in layouts end here.</summary>
    const int Deepest = 4;

    readonly Sources sources;
    readonly bool boxes, plays;
    readonly List<AePlayer> players = [];

    /// <summary>Players behind the figures.</summary>
    readonly int behind;

    public Screen(Request request, Sources sources)
    {
        this.sources = sources;
        boxes = request.Boxes;
        plays = request.Window;
        foreach (var name in sources.Screen(request.Name))
            if (name.StartsWith("figure:", StringComparison.Ordinal))
            {
                Figures.Show(sources, name["figure:".Length..]);
                behind = players.Count;
            }
            else players.Add(Open(name, 0));
        foreach (var player in players)
            foreach (var (layer, what) in request.Fills) Fill(player, layer, what, 0);
        if (request.Marker != null) players.ForEach(player => GoTo(player, request.Marker, request.Frame));
        else if (request.Frame > 0) players.ForEach(player => player.Frame = request.Frame);
        Task.Create(Disp, Priority.USER_SCENE_MAIN);
    }

    /// <summary>Moves all layouts that have the marker to a part of its way.</summary>
    public void GoTo(string marker, float part)
    {
        foreach (var player in players.Where(player => player.CheckMarkerName(marker)))
        {
            var range = player.GetMarkerData(marker);
            GoTo(player, marker, (int)((range.EndFrame - range.StartFrame) * part));
        }
    }

    AePlayer Open(string name, int depth)
    {
        var player = sources.Layout(name);
        player.Play();
        player.Pause = !plays;
        GoTo(player, "Loop", 0);
        foreach (var (layer, what) in sources.Fills(name)) Fill(player, layer, what, depth);
        return player;
    }

    static void GoTo(AePlayer player, string marker, int frame)
    {
        if (!player.CheckMarkerName(marker)) return;
        player.Play(marker);
        player.Frame = int.Min(player.Frame + frame, player.GetMarkerData(marker).EndFrame);
    }

    /// <summary>
    /// "-" hides, "!on" presses, "@LAYOUT" puts a layout inside, "%ATLAS/SPRITE" another sprite; anything else is text.
    /// </summary>
    void Fill(AePlayer player, string name, string what, int depth)
    {
        if (!player.CheckLayerName(name)) return;
        var layer = player[name];
        if (what == "-") layer.Visible = false;
        else if (what == "!on" && layer is AeLayerButton two) player[name] = new AeLayerAtlas(two.TexTap);
        else if (what == "!on" && layer is AeLayerAtlas one) player[name] = new AeLayerAtlas(one.Tex);
        else if (what.StartsWith('@') && depth < Deepest)
        {
            var words = what[1..].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var inner = Open(words[0], depth + 1);
            foreach (var pair in words.Skip(1).Select(word => word.Split('=', 2)).Where(pair => pair.Length == 2))
                Fill(inner, pair[0], pair[1], depth + 1);
            player[name] = new AeLayerAe(inner);
        }
        else if (what.StartsWith('%') && what.Contains('/')) layer.Texture = sources.Sprite(what[1..]);
        else if (layer is AeLayerNumber && long.TryParse(what, out var whole)) layer.Number = whole;
        else if (layer is AeLayerNumber && double.TryParse(what, out var number)) layer.Decimal = number;
        else layer.String = what.Replace("\\n", "\n");
    }

    void Disp()
    {
        Graphic.SetLayer(Layer.BACK);
        Fig.Square.Disp(0, 0, Graphic.ScreenW, Graphic.ScreenH, new(Ground));
        for (var i = 0; i < players.Count; i++)
        {
            var player = players[i];
            Graphic.SetLayer(i < behind ? Layer.BACK : Layer.MAIN);
            player.Disp();
            if (boxes) DispBoxes(player);
            if (plays) Report(player);
        }
        Graphic.SetLayer(Layer.MAIN);
    }

    static void Report(AePlayer player)
    {
        for (var i = 0; i < player.Length; i++)
            if (player[i].Tap && player.GetLayerName(i) is { } name) Console.WriteLine($"tap {name}");
    }

    /// <summary>
    /// Names the places that can be touched or that code fills: green what has no picture, yellow texts, blue pictures.
    /// </summary>
    static void DispBoxes(AePlayer player)
    {
        var style = new Text.Environment(18, 0, -1, -1, false);
        style.SetEdge(2, ColorEx.Black);
        for (var i = 0; i < player.Length; i++)
        {
            var layer = player[i];
            var name = player.GetLayerName(i);
            if (name == null || name.StartsWith('_') || layer.X == 1920) continue;
            ColorEx color = layer is AeLayerText ? 0xFFFF00FFu
                : layer.Texture == null || layer is AeLayerButton or AeLayerButtonColor ? 0x00FF00FFu
                : 0x00FFFFFFu;
            var box = layer.Pos;
            if (layer is not AeLayerText)
            {
                Fig.Line.Disp(box.X0, box.Y0, box.X1, box.Y1, color);
                Fig.Line.Disp(box.X1, box.Y1, box.X2, box.Y2, color);
                Fig.Line.Disp(box.X2, box.Y2, box.X3, box.Y3, color);
                Fig.Line.Disp(box.X3, box.Y3, box.X0, box.Y0, color);
            }
            Text.Disp(name, box.X0 + 4, box.Y0 + 4, color, style);
        }
    }
}
