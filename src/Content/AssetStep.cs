namespace Content;

/// <summary>
/// A step that makes assets. It only saves them: packing then puts each one into the game, onto the resource server or
/// both, under the number that content/ids.txt gives it.
/// </summary>
public abstract class AssetStep : Step
{
    /// <param name="work">The job that made the asset.</param>
    /// <param name="kind">Ae, Atlas, Bgm, Bytes, Prefab, Se, Voice or Texture.</param>
    /// <param name="name">As in content/ids.txt, folders included.</param>
    /// <param name="extension">.bytes for what the game reads by itself, .ogg, .png, .template or .figure.</param>
    protected static void Save(Work work, string kind, string name, string extension, ReadOnlySpan<byte> bytes) =>
        work.Write($"items/{kind}/{name}{extension}", bytes);
}
