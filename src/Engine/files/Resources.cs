namespace Engine;

/// <summary>Files that come with the game, by path without extension ("PkgBgm/Title", "Texture/Side"). A missing one, or one of another type, is null.</summary>
public static class Resources
{
    /// <summary>The folder "content/game": the first one found upwards from the program.</summary>
    public static string Root { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Teaches a type: file extension with its dot, and how to make the object of name and bytes. <c>byte[]</c>, <see cref="Texture"/>, <see cref="Clip"/> and <see cref="Font"/> are known.</summary>
    public static void Register<T>(string extension, Func<string, byte[], T> make) where T : class => throw new NotImplementedException();

    public static T Load<T>(string path) where T : class => throw new NotImplementedException();

    public static ResourceLoad<T> LoadAsync<T>(string path) where T : class => throw new NotImplementedException();

    public static bool Exists(string path) => throw new NotImplementedException();
}

/// <summary>A resource on its way: read on a worker, made on the main thread.</summary>
public sealed class ResourceLoad<T> : Wait where T : class
{
    public bool Done { get; internal set; }
    public T Result { get; internal set; }
    public override bool KeepWaiting => !Done;
    public event Action<ResourceLoad<T>> Completed;

    internal void Complete(T result)
    {
        Result = result;
        Done = true;
        Completed?.Invoke(this);
    }
}
