/// <summary>
/// What the command line asks for: --server URL plays on that server instead of one of its own, --data DIR keeps
/// everything there, --config FILE names other keys and addresses than config/local.json, --dev begins with the
/// developer's screen.
/// </summary>
public sealed record Options(string Server, string Data, string Config, bool Dev = false)
{
    const string Usage = "Options: --server URL (https, or http on this machine), --data DIR, --config FILE, --dev";

    /// <summary>Throws a <see cref="FormatException"/> that explains the options.</summary>
    public static Options Read(string[] args)
    {
        var options = new Options(null, null, null);
        for (var i = 0; i < args.Length; i++)
        {
            string Value() => ++i < args.Length ? args[i] : throw new FormatException(Usage);
            options = args[i] switch
            {
                "--server" => options with { Server = Address(Value()) },
                "--data" => options with { Data = Value() },
                "--config" => options with { Config = Path.GetFullPath(Value()) },
                "--dev" => options with { Dev = true },
                _ => throw new FormatException(Usage),
            };
        }
        return options;
    }

    /// <summary>The account's id travels there, so other machines must be reached safely.</summary>
    static string Address(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var url)
            && (url.Scheme == "https" || url.Scheme == "http" && url.IsLoopback)
            ? text.TrimEnd('/') + "/"
            : throw new FormatException(Usage);
}
