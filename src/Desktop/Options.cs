/// <summary>
/// What the command line asks for: --server URL plays on that server instead of one of its own, --data DIR keeps
/// everything there, --config FILE names other keys and addresses than config/local.json.
/// </summary>
public sealed record Options(string Server, string Data, string Config)
{
    const string Usage = "Options: --server URL (https, or http on this machine), --data DIR, --config FILE";

    /// <summary>Throws a <see cref="FormatException"/> that explains the options.</summary>
    public static Options Read(string[] args)
    {
        var options = new Options(null, null, null);
        for (var i = 0; i < args.Length; i += 2)
        {
            var value = i + 1 < args.Length ? args[i + 1] : throw new FormatException(Usage);
            options = args[i] switch
            {
                "--server" => options with { Server = Address(value) },
                "--data" => options with { Data = value },
                "--config" => options with { Config = Path.GetFullPath(value) },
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
