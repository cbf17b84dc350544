namespace Qvam;

/// <summary>The asset manager's reader; the same as the framework's.</summary>
public class BinaryReader : Qv.BinaryReader
{
    public BinaryReader() { }

    public BinaryReader(byte[] data) : base(data) { }
}
