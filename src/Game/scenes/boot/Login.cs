using IAP;

/// <summary>Logs in, which fetches the player's holdings, then readies the purchase service.</summary>
public sealed class Login
{
    enum State
    {
        None,
        Login,
        InitIAP,
        End,
    }

    State state_ = State.Login;

    public bool Done { get; private set; }

    /// <summary>Once a frame until <see cref="Done"/>.</summary>
    public void UpdateMain()
    {
        switch (state_)
        {
            case State.Login:
                state_ = State.None;
                CallApi.Login(InitPurchases);
                break;
            case State.InitIAP:
                InAppPurchase.Update();
                if (InAppPurchase.IsReady) state_ = State.End;
                break;
            case State.End:
                Done = true;
                state_ = State.None;
                break;
        }
    }

    void InitPurchases()
    {
        InAppPurchase.Init();
        state_ = State.InitIAP;
    }
}
