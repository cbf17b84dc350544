namespace Formats;

/// <summary>
/// Addresses by environment. Only the personal environment may be reached without encryption; this machine always.
/// </summary>
public sealed class ServerUrls
{
    internal ServerUrls(Settings settings)
    {
        ProjectManager = Check(settings, "projectManager", [settings.Text("projectManager")], slash: true)[0];
        Api = Check(settings, "api", settings.Texts("api", 4), slash: true);
        Web = Check(settings, "web", settings.Texts("web", 4), slash: true);
        Resource = Check(settings, "resource", settings.Texts("resource", 5), slash: false);
    }

    /// <summary>Everything on one server, whose address ends in "/".</summary>
    internal ServerUrls(string server)
    {
        ProjectManager = server;
        Api = [server, server, server, server];
        Web = Array.ConvertAll(Api, address => address + "web/");
        var resources = server.TrimEnd('/');
        Resource = ["", resources, resources, resources, ""];
    }

    /// <summary>The service that names the other addresses in production.</summary>
    public string ProjectManager { get; }

    /// <summary>Production, staging, development, personal.</summary>
    public string[] Api { get; }

    /// <summary>Web pages, in the order of <see cref="Api"/>.</summary>
    public string[] Web { get; }

    /// <summary>
    /// Resource servers: production (named by the bootstrap service instead), staging, development, personal, none for
    /// local files.
    /// </summary>
    public string[] Resource { get; }

    static string[] Check(Settings settings, string name, string[] urls, bool slash)
    {
        for (var i = 0; i < urls.Length; i++)
        {
            if (urls[i].Length == 0)
                continue;
            if (!Uri.TryCreate(urls[i], UriKind.Absolute, out var url) || urls[i].EndsWith('/') != slash)
                throw settings.Wrong(name, $"made of addresses {(slash ? "that end" : "without an end")} in \"/\"");
            if (url.Scheme != "https" && !(url.Scheme == "http" && (i == 3 || url.IsLoopback)))
                throw settings.Wrong(
                    name, "made of https addresses; only the fourth place and this machine may use http");
        }
        return urls;
    }
}
