namespace Qvam.AssetBundle;

/// <summary>Turns the item that a request's reader delivers into the object that it holds.</summary>
public sealed class AssetBundleLoader
{
    enum State
    {
        START,
        LOADING,
        CREATE_ASSETBUNDLE,
        END,
    }

    State state_;
    Qv.Job job_;

    /// <summary>Null when the bundle is damaged.</summary>
    public object? Asset { get; private set; }

    /// <summary>One step; true once all is done.</summary>
    public bool Update(Request owner)
    {
        switch (state_)
        {
            case State.START:
                owner.Reader!.LoadAsync(owner.Group, owner.Id);
                state_ = State.LOADING;
                break;
            case State.LOADING when !owner.Reader!.Loading:
                Make(owner.Name, owner.Reader.Bytes!);
                Loader.RequestManager.ReturnReader(owner);
                state_ = State.CREATE_ASSETBUNDLE;
                break;
            case State.CREATE_ASSETBUNDLE when !job_.KeepWaiting && Asset is not Engine.Clip { Ready: false }:
                if (job_.Error != null) Engine.Log.Error($"assets: {owner.Name}: {job_.Error}");
                state_ = State.END;
                break;
        }
        return state_ == State.END;
    }

    void Make(string name, byte[] bytes) => job_ = new(() => Asset = BundleAsset.Make(name, bytes));
}
