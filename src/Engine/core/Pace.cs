namespace Engine;

/// <summary>
/// Tells when the next step is due. Where the screen's refresh is a multiple of the steps, each picture stays for the
/// same number of refreshes. All times are nanoseconds.
/// </summary>
internal sealed class Pace
{
    const double Second = 1e9;

    /// <summary>A screen of 59.94 refreshes a second counts as one of 60.</summary>
    const double Likeness = .01;

    /// <summary>
    /// A driver that keeps each picture for its refreshes would queue them up if they came ever so slightly too fast,
    /// and show later and later what the hand does.
    /// </summary>
    const double Slowness = 1.0012;

    /// <summary>The part of a wrong moment that one step makes good.</summary>
    const double Correction = .05;

    double refresh, period;

    public double Due { get; private set; }

    /// <summary>For how many refreshes each picture stays; 0 where they don't fit.</summary>
    public int Refreshes { get; private set; }

    /// <param name="rate">Refreshes a second; 0 = unknown.</param>
    /// <param name="steps">Steps a second.</param>
    /// <param name="toldWhen">Whether the desktop tells when it has taken a picture.</param>
    public void Follow(double rate, int steps, bool toldWhen)
    {
        Refreshes = (int)Math.Round(rate / steps);
        if (Refreshes == 0 || Math.Abs(rate / (Refreshes * steps) - 1) > Likeness)
        {
            Refreshes = 0;
            period = Second / steps;
            return;
        }
        refresh = Second / rate;
        period = Refreshes * refresh * (toldWhen ? 1 : Slowness);
    }

    /// <param name="now">When the step begins.</param>
    /// <param name="waited">
    /// How long the last picture waited until the desktop took it. In the middle between two refreshes neither a quick
    /// nor a slow step misses its own.
    /// </param>
    public void Begin(double now, double? waited)
    {
        // A late step shortens the next wait a little; a long hold-up is not made up for.
        Due = Math.Max(Due, now - period / 4) + period;
        if (Refreshes == 0 || waited is not { } wait) return;
        Due += ((wait % refresh + refresh) % refresh - refresh / 2) * Correction;
    }
}
