/// <summary>
/// The buttons with the numbers of the teams, one for each team held. They are the layers QuestDeck1Icon to
/// QuestDeck5Icon; the atlas has sprites of these names, and of these names with On for the chosen one.
/// </summary>
public sealed class UIDeckSelector
{
    static readonly string[] buttons_ =
        ["QuestDeck1Icon", "QuestDeck2Icon", "QuestDeck3Icon", "QuestDeck4Icon", "QuestDeck5Icon"];

    readonly Qv.AePlayer ae_;
    readonly Qv.Atlas atlas_;

    public UIDeckSelector(Qv.AePlayer ae, Qv.Atlas atlas, int no)
    {
        ae_ = ae;
        atlas_ = atlas;
        Select(no);
    }

    /// <summary>The chosen team, from 0.</summary>
    public int SelectNo { get; private set; }

    public void Select(int no)
    {
        SelectNo = no;
        for (var i = 0; i < buttons_.Length; i++)
        {
            ae_[buttons_[i]].Visible = i < UserData.Deck.Count;
            ae_[buttons_[i]].Texture = atlas_.Switch(buttons_[i], i == no);
        }
    }

    /// <summary>Chooses the team whose button is tapped, with the sound; true in that frame.</summary>
    public bool UpdateMain()
    {
        for (var i = 0; i < buttons_.Length; i++)
        {
            if (!UIBase.Tapped(ae_[buttons_[i]].Tap)) continue;
            Select(i);
            return true;
        }
        return false;
    }
}
