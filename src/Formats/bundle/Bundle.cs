namespace Formats;

/// <summary>What a bundle holds, and so which object the game makes of it.</summary>
public enum BundleKind
{
    /// <summary>A text or bytes that the game reads by itself: animations, atlases, scripts.</summary>
    Bytes = 1,

    /// <summary>An Ogg Opus file.</summary>
    Sound = 2,

    /// <summary>A <see cref="TemplateFile"/>.</summary>
    Template = 3,

    /// <summary>A <see cref="FigureFile"/>.</summary>
    Figure = 4,

    /// <summary>A PNG file.</summary>
    Picture = 5,
}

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
