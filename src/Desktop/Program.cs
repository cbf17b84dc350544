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
            using var server = options.Server == null ? new LocalServer(Path.Combine(Storage.DataFolder, "server")) : null;
            App.Start(new WindowPlatform("タヴェリン"));
            // The game shows its first scenes while its server still starts. What went wrong with that ends the program here.
            ServerSetting.UseServer(options.Server ?? "");
            server?.WhenDone(() => App.Post(() => ServerSetting.UseServer(server.Address)));
            UserEntry.Start();
            App.Run();
            return 0;
        }
        catch (Exception problem) when (problem is PlatformException or IOException or UnauthorizedAccessException or FormatException)
        {
            Console.Error.WriteLine(problem.Message);
            return 1;
        }
    }
}
