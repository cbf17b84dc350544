/// <summary>One card of the pile that a battle draws from: a character or a card of the team.</summary>
public sealed class DeckStuff(long uid, int type)
{
    public enum CardType
    {
        Chara,
        Card,
    }

    public long UID { get; set; } = uid;

    /// <summary>A <see cref="CardType"/>.</summary>
    public int Type { get; set; } = type;

    public bool IsChara => Type == (int)CardType.Chara;
    public bool IsCard => Type == (int)CardType.Card;
}
