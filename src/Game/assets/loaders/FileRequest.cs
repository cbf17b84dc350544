namespace Loader;

/// <summary>
/// Gives an asset's bytes to the object that reads them. A damaged download is fetched again after the player's retry;
/// everything else that fails leaves the object ready and empty.
/// </summary>
abstract class FileRequest(Qvam.Bytes loader) : System.Request
{
    enum State
    {
        Load,
        Parse,
        Repair,
    }

    State state_;

    protected Qvam.Bytes Source { get; private set; } = loader;

    /// <summary>All that the object needs besides its bytes is there.</summary>
    protected virtual bool CanRead => true;

    protected abstract bool Ready { get; }

    /// <summary>Why the object will not become ready, or null.</summary>
    protected virtual string? Error => null;

    protected abstract void Read(byte[] bytes);

    protected abstract void Empty();

    public override void Update()
    {
        if (state_ == State.Repair && !Qvam.Loader.Error)
        {
            Source = Qvam.AssetBundle.Bytes.Create(Source.Group, Source.Id);
            state_ = State.Load;
        }
        if (state_ == State.Load && !Source.Loading && CanRead)
        {
            if (Source.Asset == null)
            {
                Fail("it cannot be read");
                return;
            }
            Read(Source.Asset);
            state_ = State.Parse;
        }
        if (state_ != State.Parse) return;
        if (Ready) End();
        else if (Error != null) Fail(Error);
    }

    void Fail(string why)
    {
        Engine.Log.Error($"{GetType().DeclaringType!.Name} {Source.Name}: {why}");
        if (!Qvam.Loader.TryGetItem(Source.Group, Source.Id, out var item))
        {
            Empty();
            End();
            return;
        }
        Source.Release();
        Qvam.Installer.Reset(item.index);
        state_ = State.Repair;
        Qvam.Loader.SetError($"data error ({item.name})");
    }
}
