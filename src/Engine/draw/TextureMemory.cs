using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Gives the memory of textures back to the system. A texture is large, and twice in memory until the garbage collector
/// notices that the driver has a copy; by itself it would notice only hundreds of megabytes later.
/// </summary>
internal static partial class TextureMemory
{
    const int WorthCollecting = 24 << 20;

    /// <summary>
    /// The C library's option M_MMAP_THRESHOLD: larger blocks go straight back to the system when freed.
    /// </summary>
    const int OwnMappingFrom = -3, OwnMappingSize = 1 << 20;

    /// <summary>Bytes that the running frame has sent.</summary>
    static long sent;

    /// <summary>A software driver keeps its textures on the C heap, which otherwise never shrinks.</summary>
    public static void Start()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out _))
            _ = SetHeapOption(OwnMappingFrom, OwnMappingSize);
    }

    public static void Uploaded(int bytes) => sent += bytes;

    /// <summary>
    /// Call it after a frame. It collects only when large uploads have made this step a long one anyway: a fight would
    /// lose a picture. What came little by little waits for the next change of scene.
    /// </summary>
    public static void Collect()
    {
        var isWorthIt = sent >= WorthCollecting;
        sent = 0;
        if (!isWorthIt) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, true, true);
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetHeapOption(int option, int value);
}
