namespace Qvam.AssetBundle;

/// <summary>Turns the item that a request's reader delivers into the object that it holds.</summary>
public sealed class AssetBundleLoader
{
    enum State
    {
        START,
        LOADING,
        DECODING,
        END,
    }

    State state_;

    /// <summary>Null when the bundle is damaged.</summary>
    public object? Asset { get; private set; }

    /// <summary>One step; true once all is done.</summary>
    public bool Update(Request owner)
    {
        if (state_ == State.START)
        {
            var name = owner.Name;
            owner.Reader!.LoadAsync(owner.Group, owner.Id, bytes => BundleAsset.Make(name, bytes));
            state_ = State.LOADING;
        }
        if (state_ == State.LOADING && !owner.Reader!.Loading) Take(owner);
        if (state_ == State.DECODING && Asset is not Engine.Clip { Ready: false }) state_ = State.END;
        return state_ == State.END;
    }

    void Take(Request owner)
    {
        Asset = owner.Reader!.Asset;
        if (owner.Reader.Error is { } error) Engine.Log.Error($"assets: {owner.Name}: {error}");
        Loader.RequestManager.ReturnReader(owner);
        state_ = State.DECODING;
    }
}
