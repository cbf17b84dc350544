namespace Content.Sounds;

/// <summary>
/// How loud a sound is to the ear, in LUFS as broadcasters measure it: high tones count for more and rumble for less,
/// and a quiet passage doesn't make up for a loud one.
/// </summary>
static class Loudness
{
    /// <summary>Power is summed over tenths of a second and compared over four of them.</summary>
    const int Step = Mix.Rate / 10, Window = 4;

    /// <summary>Anything shorter is one event, as loud as its loudest moment.</summary>
    const int ShortestPiece = 12 * Mix.Rate;

    /// <summary>Quieter moments are silence; those so far below the rest are left out too.</summary>
    const double Silence = -70, FarBelow = 10;

    public static double Of(Mix mix)
    {
        var steps = (mix.Length + Step - 1) / Step;
        // Silence follows a sound that is played once, its own beginning one that goes round.
        var power = new double[mix.Loop ? steps : Math.Max(steps, Window)];
        AddPower(mix.Left, power);
        AddPower(mix.Right, power);
        int Length(int step) => mix.Loop ? Math.Min(Step, mix.Length - step * Step) : Step;

        var moments = new double[mix.Loop ? steps : power.Length - Window + 1];
        for (var i = 0; i < moments.Length; i++)
        {
            var length = 0;
            for (var at = i; at < i + Window; at++)
            {
                moments[i] += power[at % power.Length];
                length += Length(at % power.Length);
            }
            moments[i] /= length;
        }
        if (mix.Length < ShortestPiece) return Lufs(moments.Max());
        var heard = Array.FindAll(moments, moment => Lufs(moment) > Silence);
        if (heard.Length == 0) return Silence;
        var least = Lufs(heard.Average()) - FarBelow;
        return Lufs(heard.Where(moment => Lufs(moment) > least).Average());
    }

    static double Lufs(double power) => -.691 + 10 * Math.Log10(power + 1e-12);

    /// <summary>
    /// The weighting of ITU-R BS.1770 at 48 kHz: a head in the sound's way lifts what is high, then the lowest tones
    /// go.
    /// </summary>
    static void AddPower(float[] sound, double[] power)
    {
        double head1 = 0, head2 = 0, low1 = 0, low2 = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var head = sound[i] + 1.69065929318241 * head1 - .73248077421585 * head2;
            var lifted = 1.53512485958697 * head - 2.69169618940638 * head1 + 1.19839281085285 * head2;
            (head2, head1) = (head1, head);
            var low = lifted + 1.99004745483398 * low1 - .99007225036621 * low2;
            var weighed = low - 2 * low1 + low2;
            (low2, low1) = (low1, low);
            power[i / Step] += weighed * weighed;
        }
    }
}
