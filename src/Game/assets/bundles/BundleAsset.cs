using Formats;

namespace Qvam;

/// <summary>Makes the engine's object out of a bundle; on a worker.</summary>
static class BundleAsset
{
    /// <summary>Throws when the bundle, or what is in it, is damaged.</summary>
    public static object Make(string name, byte[] bytes)
    {
        var bundle = Bundle.Read(bytes);
        return bundle.Kind switch
        {
            BundleKind.Bytes => bundle.Asset,
            BundleKind.Sound => new Engine.Clip(name, bundle.Asset),
            BundleKind.Template => Templates.Make(name, TemplateFile.Read(bundle.Asset)),
            BundleKind.Figure => Templates.Make(FigureFile.Read(bundle.Asset)),
            BundleKind.Picture =>
                Engine.Texture.FromPng(bundle.Asset) ?? throw new FormatException("it holds no picture"),
            _ => throw new FormatException($"nothing is made of {bundle.Kind}"),
        };
    }
}
