using Engine;
using Formats;
using Server;

/// <summary>Starts the program, and a game server beside it unless another one is named.</summary>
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
            Greeting.Show();
            // The first picture need not wait for the server.
            App.Step();
            Config.Current = Config.Current.At(options.Server ?? server.Address);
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
