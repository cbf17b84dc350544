using Engine;
using Server;

/// <summary>Starts the game in a window, and a game server beside it unless another one is named.</summary>
public static class Program
{
    public static int Main(string[] args)
    {
        try
        {
            var options = Options.Read(args);
            if (options.Data != null) Storage.DataFolder = options.Data;
            if (options.Config != null) Formats.Config.Current = Formats.Config.Load(options.Config);
            App.Start(new WindowPlatform("タヴェリン"));
            ServerSetting.UseServer(options.Server ?? "");
            UserEntry.Start(options.Dev ? GameScenes.Developer : GameScenes.First);
            // The first picture comes before the server, which nobody needs until the title is touched. What goes wrong
            // with it ends the program here.
            App.Step();
            using var server = options.Server == null
                ? new LocalServer(
                    Path.Combine(Storage.DataFolder, "server"),
                    options.Config == null ? [] : ["--config", options.Config])
                : null;
            server?.WhenDone(() => App.Post(() => ServerSetting.UseServer(server.Address)));
            App.Run();
            return 0;
        }
        catch (Exception problem) when (problem is PlatformException or IOException or UnauthorizedAccessException
            or FormatException)
        {
            Console.Error.WriteLine(problem.Message);
            return 1;
        }
    }
}
