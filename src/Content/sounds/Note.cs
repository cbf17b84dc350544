namespace Content.Sounds;

/// <summary>
/// One sound of one instrument: when and how long in seconds, its pitch (a MIDI number, or hertz for drums), and how it
/// is played.
/// </summary>
public sealed record Note(
    double Start, double Length, double[] Pitches, double Gain, double Pan, IReadOnlyDictionary<string, double> Touch)
{
    public double Pitch => Pitches[0];

    public double this[string option, double otherwise] => Touch.TryGetValue(option, out var value) ? value : otherwise;

    public static double Hertz(double note) => 440 * Math.Pow(2, (note - 69) / 12);
}
