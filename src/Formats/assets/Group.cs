namespace Qvam;

/// <summary>Groups of assets: from 0 on downloaded, below 0 packaged with the game.</summary>
public static class Group
{
    public const int Ae = 0, Atlas = 1, Bgm = 2, Bytes = 3, Prefab = 4, Se = 5, Voice = 6;
    public const int PkgAe = -1, PkgAtlas = -2, PkgBgm = -3, PkgBytes = -4, PkgPrefab = -5, PkgSe = -6, Texture = -7;
}
