namespace Formats;

/// <summary>The form in which every downloaded item is stored: one asset with its kind.</summary>
public sealed class Bundle : IFields
{
    const string Mark = "Bundle1";

    public BundleKind Kind = BundleKind.Bytes;
    public byte[] Asset = [];

    public static Bundle Read(byte[] bytes) => Fields.Read<Bundle>("bundle", Mark, bytes);

    public byte[] Write() => Fields.Write(Mark, this);

    void IFields.Transfer(Fields file)
    {
        file.Kind(ref Kind);
        file.Do(ref Asset);
    }
}
