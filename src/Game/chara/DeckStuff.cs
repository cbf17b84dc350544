/// <summary>What a team holds.</summary>
public static class DeckStuff
{
    public enum CardType
    {
        Chara,
        Card,
    }
}
