using QvUtil;

/// <summary>
/// A short celebration over the result. It comes with a sound, stays for one loop or until a tap, and leaves.
/// </summary>
public sealed class ResultAct(Qv.AePlayer ae, Id.PkgSe sound)
{
    bool arrived_;

    public Qv.AePlayer Ae => ae;

    public void Start()
    {
        arrived_ = false;
        ae.PlayAndHold(ae.GetMarkerNo("In"));
    }

    /// <summary>Returns true in the frame in which it begins to leave.</summary>
    public bool Update()
    {
        if (!arrived_)
        {
            if (ae.EndFrame) Arrive();
            return false;
        }

        var goes = ae.EndFrame || GameUtil.DisplayTap;
        if (goes) ae.PlayOut();
        return goes;
    }

    void Arrive()
    {
        Sound.Se.Play(sound);
        ae.Play("Loop");
        arrived_ = true;
    }
}
