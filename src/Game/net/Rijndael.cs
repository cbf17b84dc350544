using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Network;

/// <summary>
/// The Rijndael block cipher with a block and a key of 256 bits, which the framework doesn't have. It works on columns
/// of four bytes, with substitution and mixing of each byte in one table.
/// </summary>
sealed class Rijndael
{
    public const int BlockSize = 32;

    const int Columns = 8, Rounds = 14;

    static readonly byte[] box = new byte[256], unbox = new byte[256];
    static readonly uint[] mix = new uint[256], unmix = new uint[256];

    readonly uint[] forth = new uint[Columns * (Rounds + 1)], back = new uint[Columns * (Rounds + 1)];

    static Rijndael()
    {
        // Every number but 0 is a power of 3; its inverse is the same power of 1/3.
        byte power = 1, inverse = 1;
        do
        {
            power ^= Double(power);
            inverse ^= (byte)(inverse << 1);
            inverse ^= (byte)(inverse << 2);
            inverse ^= (byte)(inverse << 4);
            if (inverse >= 0x80) inverse ^= 0x09;
            box[power] = (byte)(0x63 ^ inverse ^ Turn(inverse, 1) ^ Turn(inverse, 2) ^ Turn(inverse, 3)
                ^ Turn(inverse, 4));
        }
        while (power != 1);
        box[0] = 0x63;

        for (var i = 0; i < 256; i++)
        {
            unbox[box[i]] = (byte)i;
            mix[i] = Column(box[i], 2, 1, 1, 3);
        }
        for (var i = 0; i < 256; i++) unmix[i] = Column(unbox[i], 14, 9, 13, 11);
    }

    public Rijndael(ReadOnlySpan<byte> key)
    {
        if (key.Length != BlockSize) throw new ArgumentException($"The key must have {BlockSize} bytes.");
        Load(key, forth);
        byte round = 1;
        for (var i = Columns; i < forth.Length; i++)
        {
            var last = forth[i - 1];
            if (i % Columns == 0)
            {
                last = Substitute(BitOperations.RotateLeft(last, 8)) ^ (uint)round << 24;
                round = Double(round);
            }
            else if (i % Columns == 4) last = Substitute(last);
            forth[i] = forth[i - Columns] ^ last;
        }
        for (var i = 0; i < back.Length; i++)
        {
            var column = forth[(Rounds - i / Columns) * Columns + i % Columns];
            back[i] = i < Columns || i >= Rounds * Columns ? column : Unmix(column);
        }
    }

    public void Encrypt(Span<byte> block) => Run(block, forth, mix, box, 1, 3, 4);

    public void Decrypt(Span<byte> block) => Run(block, back, unmix, unbox, Columns - 1, Columns - 3, Columns - 4);

    /// <summary>
    /// Each column is made of bytes of four columns; the numbers tell how far away the second to fourth are.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Run(Span<byte> block, uint[] keys, uint[] table, byte[] last, int second, int third, int fourth)
    {
        Span<uint> state = stackalloc uint[Columns], next = stackalloc uint[Columns];
        Load(block, state);
        for (var i = 0; i < Columns; i++) state[i] ^= keys[i];
        for (var round = 1; round < Rounds; round++)
        {
            for (var i = 0; i < Columns; i++)
            {
                next[i] = keys[round * Columns + i] ^ table[state[i] >> 24]
                    ^ BitOperations.RotateRight(table[(byte)(state[(i + second) % Columns] >> 16)], 8)
                    ^ BitOperations.RotateRight(table[(byte)(state[(i + third) % Columns] >> 8)], 16)
                    ^ BitOperations.RotateRight(table[(byte)state[(i + fourth) % Columns]], 24);
            }
            next.CopyTo(state);
        }
        for (var i = 0; i < Columns; i++)
        {
            var column = (uint)last[state[i] >> 24] << 24
                | (uint)last[(byte)(state[(i + second) % Columns] >> 16)] << 16
                | (uint)last[(byte)(state[(i + third) % Columns] >> 8)] << 8
                | last[(byte)state[(i + fourth) % Columns]];
            BinaryPrimitives.WriteUInt32BigEndian(block[(i * 4)..], column ^ keys[Rounds * Columns + i]);
        }
    }

    static void Load(ReadOnlySpan<byte> bytes, Span<uint> columns)
    {
        for (var i = 0; i < Columns; i++) columns[i] = BinaryPrimitives.ReadUInt32BigEndian(bytes[(i * 4)..]);
    }

    static uint Substitute(uint column) =>
        (uint)box[column >> 24] << 24 | (uint)box[(byte)(column >> 16)] << 16 | (uint)box[(byte)(column >> 8)] << 8
        | box[(byte)column];

    /// <summary>The tables substitute back too, so that is undone first.</summary>
    static uint Unmix(uint column) =>
        unmix[box[column >> 24]] ^ BitOperations.RotateRight(unmix[box[(byte)(column >> 16)]], 8)
            ^ BitOperations.RotateRight(unmix[box[(byte)(column >> 8)]], 16)
            ^ BitOperations.RotateRight(unmix[box[(byte)column]], 24);

    static uint Column(byte value, int a, int b, int c, int d) =>
        (uint)Times(value, a) << 24 | (uint)Times(value, b) << 16 | (uint)Times(value, c) << 8 | Times(value, d);

    /// <summary>Multiplication in the field of 256 numbers.</summary>
    static byte Times(byte value, int factor)
    {
        byte product = 0;
        for (; factor > 0; factor >>= 1)
        {
            if (factor % 2 == 1) product ^= value;
            value = Double(value);
        }
        return product;
    }

    static byte Double(byte value) => (byte)(value << 1 ^ (value >= 0x80 ? 0x1b : 0));

    static byte Turn(byte value, int by) => (byte)(value << by | value >> 8 - by);
}
