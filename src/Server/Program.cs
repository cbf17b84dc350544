using Engine;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// Starts the server and prints its address. It runs until its standard input closes, which the end of the game causes.
/// </summary>
public static class Program
{
    public static int Main(string[] args)
    {
        string? data = null;
        var port = 0;
        var debug = args.Contains("--debug");
        args = Array.FindAll(args, option => option != "--debug");
        try
        {
            for (var i = 0; i < args.Length; i += 2)
            {
                var value = i + 1 < args.Length ? args[i + 1] : "";
                switch (args[i])
                {
                    case "--data" when value.Length > 0: data = value; break;
                    case "--port" when ushort.TryParse(value, out var number): port = number; break;
                    default:
                        throw new ArgumentException($"{args[i]} {value}: use --data DIR, --port N, --debug");
                }
            }
            data ??= Storage.DataFolder;
            Directory.CreateDirectory(data);
            World.Load();
            using var server = new GameServer(data, port, debug);
            if (server.Restored) Console.WriteLine(LocalServer.RestoredLine);
            Console.WriteLine($"ready {server.Address}");
            while (Console.ReadLine() is { } order) Console.WriteLine(server.Orders.Take(order));
            return 0;
        }
        catch (Exception problem) when (problem is IOException or ArgumentException or UnauthorizedAccessException
            or FormatException or InvalidDataException or SqliteException)
        {
            Console.Error.WriteLine(problem.Message);
            return 1;
        }
    }
}
