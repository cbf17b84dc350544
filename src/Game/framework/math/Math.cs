namespace Qv;

/// <summary>Sine and cosine of whole angles, 65536 to a turn.</summary>
public static class Math
{
    public const double PI = 3.141592653589793;

    const int Quarter = 0x4000;

    public static readonly float[] SinTbl = MakeTable();

    public static float Sin(int angle) => SinTbl[angle & 0xFFFF];

    public static float Cos(int angle) => SinTbl[angle + Quarter & 0xFFFF];

    static float[] MakeTable()
    {
        // One quarter is computed and mirrored, so that whole quarters come out exact.
        var table = new float[4 * Quarter];
        for (var i = 0; i <= Quarter; i++)
        {
            var sin = (float)global::System.Math.Sin(i * PI / (2 * Quarter));
            table[i] = table[2 * Quarter - i] = sin;
            table[2 * Quarter + i] = table[4 * Quarter - i & 0xFFFF] = -sin;
        }
        table[0] = table[2 * Quarter] = 0;
        return table;
    }
}
