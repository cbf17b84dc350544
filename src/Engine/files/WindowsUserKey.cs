using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Engine;

/// <summary>Windows' own protection of small data with a key of the signed-in user.</summary>
static partial class WindowsUserKey
{
    const int NeverAsk = 1;

    public static byte[] Close(byte[] plain) =>
        Run(plain, true) ?? throw new CryptographicException("Windows refuses to protect the key file.");

    /// <summary>Null when it was closed by somebody else, or damaged.</summary>
    public static byte[]? Open(byte[] box) => Run(box, false);

    static unsafe byte[]? Run(byte[] input, bool close)
    {
        fixed (byte* start = input)
        {
            var from = new Blob { Length = input.Length, Data = (nint)start };
            Blob to;
            var done = close
                ? CryptProtectData(&from, 0, 0, 0, 0, NeverAsk, &to)
                : CryptUnprotectData(&from, 0, 0, 0, 0, NeverAsk, &to);
            if (!done) return null;
            var output = new ReadOnlySpan<byte>((void*)to.Data, to.Length).ToArray();
            Marshal.FreeHGlobal(to.Data);
            return output;
        }
    }

    struct Blob
    {
        public int Length;
        public nint Data;
    }

    [LibraryImport("crypt32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static unsafe partial bool CryptProtectData(
        Blob* from, nint name, nint salt, nint reserved, nint prompt, int flags, Blob* to);

    [LibraryImport("crypt32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static unsafe partial bool CryptUnprotectData(
        Blob* from, nint name, nint salt, nint reserved, nint prompt, int flags, Blob* to);
}
