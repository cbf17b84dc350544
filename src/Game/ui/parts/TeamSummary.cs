using QvUtil;

/// <summary>
/// What a team is made of, as six upright gauges with their numbers: the five elements and the cards.
/// The page names them DeckRed, DeckRedNum and so on; the cards are DeckGray.
/// </summary>
public sealed class TeamSummary
{
    /// <summary>By element, from red on; the last one is for the cards.</summary>
    static readonly string[] gauge_layers_ = ["DeckRed", "DeckBlue", "DeckGreen", "DeckWhite", "DeckBlack", "DeckGray"];

    readonly Qv.AePlayer page_;

    /// <summary>Turns the six sprites of a loaded page into gauges.</summary>
    public TeamSummary(Qv.AePlayer page)
    {
        page_ = page;
        foreach (var layer in gauge_layers_) page[layer] = new AeLayerGauge(page[layer]) { Direction = 1 };
    }

    public void Show(DeckData deck)
    {
        // One more than the commonest element, so that its gauge keeps some room above.
        float full = deck.GetElementMax() + 1;
        for (var i = 0; i < gauge_layers_.Length; i++)
        {
            var count = i == gauge_layers_.Length - 1
                ? deck.CardUIDs.Count
                : deck.GetElementCount((int)Id.ELEMENT.RED + i);
            ((AeLayerGauge)page_[gauge_layers_[i]]).Rate = count / full;
            page_[gauge_layers_[i] + "Num"].String = count.ToString();
        }
    }
}
