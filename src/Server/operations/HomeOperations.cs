namespace Server;

/// <summary>What the home screen shows of the world.</summary>
public static class HomeOperations
{
    /// <summary>
    /// On a new day it sends the game back to its title, for the login that brings the day's calendars, goals and shop.
    /// The game asks when it arrives at home, where nothing else is under way.
    /// </summary>
    [Operation(Reads = true)]
    public static ApiHomeLoad.ResultData Load(Turn turn, ApiHomeLoad.SendData _)
    {
        Days.CheckLogin(turn);
        var banners = MasterData.HomeBanner.Values.Where(banner => Rule.Runs(banner.event_id, turn.Now));
        return new()
        {
            tickers = [.. Tickers(turn.Now)
                .Select(text => new CommonTickerResultData { text = text.Replace("\n", "") })],
            banner_ids = [.. banners.Select(banner => banner.id)],
            stamina = Stamina.Record(turn.Account, turn.Now),
        };
    }

    /// <summary>The running events, and a hint that changes every hour.</summary>
    static IEnumerable<string> Tickers(DateTime now)
    {
        foreach (var top in MasterData.EventTop.Values)
            if (MasterData.Region.ContainsKey(top.place_id) && Rule.Runs(MasterData.Region[top.place_id].event_id, now))
                yield return $"{top.name} {top.text}";
        yield return MasterData.SakeKnowledge.GetIndex((int)(now.Ticks / TimeSpan.TicksPerHour
            % MasterData.SakeKnowledge.Count)).text;
    }
}
