namespace MessagePack;

/// <summary>The type bytes of MessagePack that the game writes or reads.</summary>
static class Code
{
    public const byte
        FixMap = 0x80, FixArray = 0x90, FixString = 0xa0,
        Nil = 0xc0, False = 0xc2, True = 0xc3,
        Bytes8 = 0xc4, Bytes16 = 0xc5, Bytes32 = 0xc6, Extension8 = 0xc7, Extension16 = 0xc8, Extension32 = 0xc9,
        Float32 = 0xca, Float64 = 0xcb,
        UInt8 = 0xcc, UInt16 = 0xcd, UInt32 = 0xce, UInt64 = 0xcf,
        Int8 = 0xd0, Int16 = 0xd1, Int32 = 0xd2, Int64 = 0xd3,
        FixExtension1 = 0xd4, FixExtension16 = 0xd8,
        String8 = 0xd9, String16 = 0xda, String32 = 0xdb,
        Array16 = 0xdc, Array32 = 0xdd, Map16 = 0xde, Map32 = 0xdf;
}
