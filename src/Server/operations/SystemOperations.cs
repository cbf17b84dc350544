using Engine;
using Formats;

namespace Server;

/// <summary>What the title asks before anybody has logged in.</summary>
[Operation(Caller = Caller.Anybody, Reads = true)]
public static class SystemOperations
{
    /// <summary>Tells the game the base addresses; all are this server's.</summary>
    public static ApiGetProjectUrl.ResultData ProjectUrl(Turn turn, ApiGetProjectUrl.SendData _)
    {
        var urls = Config.Current.Urls;
        return new() { api_url = urls.Api[0], web_url = urls.Web[0], resource_url = urls.Api[0].TrimEnd('/') };
    }

    public static ApiCheckVersion.ResultData Version(Turn turn, ApiCheckVersion.SendData _) => new()
    {
        check = Orders.Closed == null ? 0 : 1,
        maintenance_msg = Orders.Closed ?? "",
        resver = ResourceFolder.Version,
        pkgver = Orders.Version,
        master_version = World.MasterVersion,
    };

    [Operation(Reads = true)]
    public static ApiGetServerTime.ResultData Time(Turn turn, ApiGetServerTime.SendData _) =>
        new() { time = Rule.Text(turn.Now) };
}
