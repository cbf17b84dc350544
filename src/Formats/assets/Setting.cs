namespace Qvam;

/// <summary>Names and limits of the asset manager's files.</summary>
public static class Setting
{
    public const string HASH_FILE = "hash.bin", LIST_FILE = "list.bin", INST_FILE = "inst.bin", DATA_FILE = "data.bin";

    /// <summary>Item readers that work at the same time.</summary>
    public const int SimultaneousLoadCount = 32;

    /// <summary>Unscrambles the asset list.</summary>
    public static ulong DecodeKey => Formats.Config.Current.ListKey;
}
