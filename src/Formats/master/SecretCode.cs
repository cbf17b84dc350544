using Formats;

/// <summary>The scrambler of the master data file, with the two values of the set-up's settings.</summary>
public static class SecretCode
{
    /// <summary>
    /// Unscrambles into a buffer of the same length, which may be the same one, and returns the hash of the plain
    /// bytes.
    /// </summary>
    public static ulong Revert(ReadOnlySpan<byte> source, Span<byte> destination)
    {
        byte previous = Config.Current.MasterSeed, step = Config.Current.MasterStep, offset = 0;
        for (var i = 0; i < source.Length; i++)
        {
            var scrambled = source[i];
            destination[i] = (byte)((byte)(scrambled - offset) ^ previous);
            previous = scrambled;
            offset += step;
        }
        return GetHash(destination[..source.Length]);
    }

    /// <summary>Scrambles in place and returns the hash of the plain bytes.</summary>
    public static ulong Convert(Span<byte> data)
    {
        var hash = GetHash(data);
        byte previous = Config.Current.MasterSeed, step = Config.Current.MasterStep, offset = 0;
        for (var i = 0; i < data.Length; i++)
        {
            data[i] = previous = (byte)((data[i] ^ previous) + offset);
            offset += step;
        }
        return hash;
    }

    public static ulong GetHash(ReadOnlySpan<byte> bytes) => Qvam.Hash.GetCode(bytes);
}
