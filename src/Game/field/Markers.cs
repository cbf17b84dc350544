using QvUtil;

/// <summary>Plays the usual ranges of the animations that come and go on the field map.</summary>
static class Markers
{
    /// <summary>"In", then "Loop" so many times; 0 for ever.</summary>
    public static void PlayIn(this Qv.AePlayer ae, int loops = 0)
    {
        ae.Play("In", "Loop");
        ae.LoopCount = loops;
    }

    /// <summary>"Out" once, after which the animation stops.</summary>
    public static void PlayOut(this Qv.AePlayer ae) => ae.PlayOnce(ae.GetMarkerNo("Out"));
}
