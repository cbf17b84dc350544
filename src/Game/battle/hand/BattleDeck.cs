/// <summary>The player's hand, and the sake power that pays for it.</summary>
public sealed class BattleDeck(BattleCore battle)
{
    public bool Enable { get; set; }
    public float SakePower { get; set; }

    /// <summary>Starts the loads of all that placing needs.</summary>
    public void LoadAssets()
    {
        var deck = battle.DeckInfo;
        foreach (var uid in deck.CharaUIDs.Prepend(deck.LeaderUID)) UnitAlly.Preload(UserData.Chara[uid]);
        foreach (var uid in deck.CardUIDs) EffectManager.LoadAction(UserData.Card[uid].Mst.action);
    }

    public void Main() { }

    public void Stop() => Enable = false;

    public void StopEnd() => Stop();
}
