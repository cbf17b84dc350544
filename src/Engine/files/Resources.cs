using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Files that come with the game, by path without extension ("PkgBgm/Title", "Texture/Side"). A missing one, or one of
/// another type, is null. For any thread.
/// </summary>
public static class Resources
{
    static readonly ConcurrentDictionary<Type, (string Extension, Func<string, byte[], object?> Make)> kinds = new()
    {
        [typeof(byte[])] = (".bytes", (_, bytes) => bytes),
        [typeof(Texture)] = (".png", (_, bytes) => Texture.FromPng(bytes)),
        [typeof(Clip)] = (".ogg", (name, bytes) => new Clip(name, bytes)),
        [typeof(Font)] = (".ttf", (name, bytes) => new Font(name, bytes)),
    };

    static readonly ConcurrentDictionary<(Type, string), object> made = [];
    static string? root;

    /// <summary>The folder "content/game": the first one found upwards from the program.</summary>
    public static string Root
    {
        get => root ??= Search();
        set => root = value;
    }

    /// <summary>
    /// Teaches a type: file extension with its dot, and how to make the object of name and bytes, on any thread. Known
    /// are <c>byte[]</c> (.bytes), <see cref="Texture"/> (.png), <see cref="Clip"/> (.ogg) and <see cref="Font"/>
    /// (.ttf).
    /// </summary>
    public static void Register<T>(string extension, Func<string, byte[], T> make) where T : class =>
        kinds[typeof(T)] = (extension, make);

    /// <summary>An object made by code, to be found by its path like one from a file.</summary>
    public static void Add<T>(string path, T resource) where T : class => made[(typeof(T), path)] = resource;

    public static T? Load<T>(string path) where T : class =>
        made.GetValueOrDefault((typeof(T), path)) as T ?? Make<T>(path, Storage.Read(FileOf<T>(path)));

    /// <summary>
    /// Reads a file that the game can't do without. When it is missing or damaged, the error names it.
    /// </summary>
    public static T Require<T>(string path, Func<byte[], T> read)
    {
        var bytes = Load<byte[]>(path) ?? throw new FileNotFoundException($"{FileOf<byte[]>(path)} is missing.");
        try
        {
            return read(bytes);
        }
        catch (Exception fault) when (fault is FormatException or InvalidDataException)
        {
            throw new InvalidDataException($"{FileOf<byte[]>(path)} is damaged ({fault.Message}).", fault);
        }
    }

    public static ResourceLoad<T> LoadAsync<T>(string path) where T : class
    {
        var load = new ResourceLoad<T>();
        Background.Run(() =>
        {
            T? result = null;
            try
            {
                result = Load<T>(path);
            }
#pragma warning disable CA1031 // Whatever went wrong, somebody waits for this load.
            catch (Exception failure)
#pragma warning restore CA1031
            {
                Log.Error($"resource {path}: {failure.Message}");
            }
            App.Post(() => load.Complete(result));
        });
        return load;
    }

    /// <summary>Whether there is a file of any type.</summary>
    public static bool Exists(string path) =>
        kinds.Values.Any(kind => File.Exists(Path.Combine(Root, path + kind.Extension)));

    static string FileOf<T>(string path) => kinds.TryGetValue(typeof(T), out var kind)
        ? Path.Combine(Root, path + kind.Extension)
        : throw new InvalidOperationException($"Resources.Register<{typeof(T).Name}> has not been called.");

    /// <summary>A broken file is a missing one, but never in silence.</summary>
    static T? Make<T>(string path, byte[]? bytes) where T : class
    {
        if (bytes == null) return null;
        try
        {
            if (kinds[typeof(T)].Make(path[(path.LastIndexOf('/') + 1)..], bytes) is T made) return made;
            Log.Error($"resource {path} is no {typeof(T).Name}");
        }
        catch (FormatException failure)
        {
            Log.Error($"resource {path}: {failure.Message}");
        }
        return null;
    }

    static string Search()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (Path.Combine(folder.FullName, "content", "game") is var found && Directory.Exists(found)) return found;
        return Path.Combine(AppContext.BaseDirectory, "content", "game");
    }
}
