/// <summary>
/// A row of tabs above the quest list. Each tab is four layers in a row: its button, its text, the text of the chosen
/// tab, and a cover for a tab that can't be chosen.
/// </summary>
public sealed class TabRow(Qv.AePlayer ae, Qv.Atlas atlas, TabRow.Tab[] tabs)
{
    /// <param name="Value">The category or difficulty that it stands for.</param>
    public sealed record Tab(int Value, int Button, Id.SYSTEM_TEXT Name, int Sprite, int ChosenSprite);

    const int Text = 1, ChosenText = 2, Cover = 3;

    public Qv.AePlayer Ae => ae;

    /// <summary>The value of the tab that is tapped, or -1.</summary>
    public int Tapped
    {
        get
        {
            // Layers of a stopped animation still answer where they were drawn last.
            if (!ae.Active) return -1;
            foreach (var tab in tabs)
                if (ae[tab.Button].Tap) return tab.Value;
            return -1;
        }
    }

    public void Show(int chosen, Func<int, bool> is_open)
    {
        foreach (var tab in tabs)
        {
            var open = is_open(tab.Value);
            ae[tab.Button].Texture = atlas[tab.Value == chosen ? tab.ChosenSprite : tab.Sprite];
            ae[tab.Button].Active = open;
            ae[tab.Button + Text].String = ae[tab.Button + ChosenText].String = MasterData.TextSystem[tab.Name];
            ae[tab.Button + ChosenText].Visible = tab.Value == chosen;
            ae[tab.Button + Cover].Visible = !open;
        }
    }
}
