namespace Content.Sounds;

/// <summary>
/// A wordless voice: one soft vowel for each sound of a line, so that it lasts about as long as reading it.
/// </summary>
public static class Murmur
{
    const double Syllable = .115, Pause = .16, Loud = -19, Peak = .8;
    const int Rate = Mix.Rate;

    /// <summary>The first three resonances of a, i, u, e, o in hertz.</summary>
    static readonly double[][] Vowels =
        [[800, 1300, 2800], [320, 2500, 3200], [360, 1250, 2500], [520, 2050, 2800], [500, 920, 2700]];

    static readonly double[] Width = [90, 110, 170], Strength = [1, .5, .22];

    /// <param name="pitch">Of the speaker, in hertz.</param>
    public static Mix Speak(string line, double pitch)
    {
        var sounds = line.Where(letter => !char.IsWhiteSpace(letter))
            .Select(letter => (Vowel: VowelOf(letter), letter))
            .ToList();
        var seconds = sounds.Sum(sound => sound.Vowel < 0 ? Pause : Syllable) + .15;
        var mix = new Mix((int)(seconds * Rate), loop: false);
        var asks = line.TrimEnd().EndsWith('?') || line.TrimEnd().EndsWith('？');
        var time = 0.0;
        var spoken = 0;
        foreach (var (vowel, letter) in sounds)
        {
            // Each phrase begins high and falls; a question rises at its end.
            var place = spoken++ / (double)sounds.Count;
            var tune = 1.1 - .2 * place + .05 * Math.Sin(letter) + (asks && place > .75 ? .35 * (place - .6) : 0);
            if (vowel >= 0) Sing(mix, time, vowel, pitch * tune);
            time += vowel < 0 ? Pause : Syllable;
        }
        return mix.Finish(Loud, Peak, Rate / 50);
    }

    static void Sing(Mix mix, double start, int vowel, double hertz)
    {
        const double Length = Syllable * 1.25;
        var phase = 0.0;
        var breath = 0.0;
        // Each resonance: gain, and what it keeps of its last two samples.
        var rooms = Vowels[vowel].Zip(Width, (tone, width) =>
        {
            var r = Math.Exp(-Math.PI * width / Rate);
            return (Gain: 1 - r, Near: 2 * r * Math.Cos(Math.Tau * tone / Rate), Far: r * r);
        }).ToArray();
        var near = new double[3];
        var far = new double[3];
        mix.Play(start, Length, 1, .5, i =>
        {
            var u = i / (Length * Rate);
            phase += hertz * (1 + .03 * Math.Sin(Math.PI * u)) / Rate;
            phase -= Math.Floor(phase);
            breath += (mix.Noise() - breath) * .2;
            var open = 1 - phase;
            var source = open * open * open - .25 + .04 * breath;
            var sound = 0.0;
            for (var k = 0; k < 3; k++)
            {
                var y = rooms[k].Gain * source + rooms[k].Near * near[k] - rooms[k].Far * far[k];
                far[k] = near[k];
                near[k] = y;
                sound += Strength[k] * y;
            }
            return sound * Math.Min(1, u / .18) * Math.Min(1, (1 - u) / .35);
        });
    }

    /// <summary>Kana tell their vowel, other letters get one by their number; marks are pauses.</summary>
    static int VowelOf(char letter)
    {
        if (char.IsPunctuation(letter) || char.IsSymbol(letter)) return -1;
        // Katakana lie 96 places behind hiragana.
        var kana = letter is >= 'ァ' and <= 'ヶ' ? (char)(letter - 96) : letter;
        for (var vowel = 0; vowel < Kana.Length; vowel++)
            if (Kana[vowel].Contains(kana)) return vowel;
        return letter % Vowels.Length;
    }

    static readonly string[] Kana =
    [
        "ぁあかがさざただなはばぱまゃやらわ", "ぃいきぎしじちぢにひびぴみり", "ぅうくぐすずつづぬふぶぷむゅゆるん", "ぇえけげせぜてでねへべぺめれ", "ぉおこごそぞとどのほぼぽもょよろを",
    ];
}
