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

    static readonly byte[] box_ = new byte[256], unbox_ = new byte[256];
    static readonly uint[] mix_ = new uint[256], unmix_ = new uint[256];

    readonly uint[] forth_ = new uint[Columns * (Rounds + 1)], back_ = new uint[Columns * (Rounds + 1)];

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
            box_[power] = (byte)(0x63 ^ inverse ^ Turn(inverse, 1) ^ Turn(inverse, 2) ^ Turn(inverse, 3)
                ^ Turn(inverse, 4));
        }
        while (power != 1);
        box_[0] = 0x63;

        for (var i = 0; i < 256; i++)
        {
            unbox_[box_[i]] = (byte)i;
            mix_[i] = Column(box_[i], 2, 1, 1, 3);
        }
        for (var i = 0; i < 256; i++) unmix_[i] = Column(unbox_[i], 14, 9, 13, 11);
    }

    public Rijndael(ReadOnlySpan<byte> key)
    {
        if (key.Length != BlockSize) throw new ArgumentException($"The key must have {BlockSize} bytes.");
        Load(key, forth_);
        byte round = 1;
        for (var i = Columns; i < forth_.Length; i++)
        {
            var last = forth_[i - 1];
            if (i % Columns == 0)
            {
                last = Substitute(BitOperations.RotateLeft(last, 8)) ^ (uint)round << 24;
                round = Double(round);
            }
            else if (i % Columns == 4) last = Substitute(last);
            forth_[i] = forth_[i - Columns] ^ last;
        }
        for (var i = 0; i < back_.Length; i++)
        {
            var column = forth_[(Rounds - i / Columns) * Columns + i % Columns];
            back_[i] = i < Columns || i >= Rounds * Columns ? column : Unmix(column);
        }
    }

    public void Encrypt(Span<byte> block) => Run(block, forth_, mix_, box_, 1, 3, 4);

    public void Decrypt(Span<byte> block) => Run(block, back_, unmix_, unbox_, Columns - 1, Columns - 3, Columns - 4);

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
        (uint)box_[column >> 24] << 24 | (uint)box_[(byte)(column >> 16)] << 16 | (uint)box_[(byte)(column >> 8)] << 8
        | box_[(byte)column];

    /// <summary>The tables substitute back too, so that is undone first.</summary>
    static uint Unmix(uint column) =>
        unmix_[box_[column >> 24]] ^ BitOperations.RotateRight(unmix_[box_[(byte)(column >> 16)]], 8)
            ^ BitOperations.RotateRight(unmix_[box_[(byte)(column >> 8)]], 16)
            ^ BitOperations.RotateRight(unmix_[box_[(byte)column]], 24);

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
