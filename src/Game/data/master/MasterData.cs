/// <summary>
/// All tables of the game. Everybody reads them, nobody writes them: the client fetches the file at every start, the
/// server reads the same one.
/// </summary>
public static partial class MasterData
{
    public const string MASTER_DATA_FILE = "MasterData.bin";

    static List<IMasterBase> tables_ = [];

    /// <summary>The file while the tables are built from it.</summary>
    public static MasterDatas Datas { get; private set; }

    /// <summary>Every table can be read.</summary>
    public static bool Ready { get; private set; }

    /// <summary>
    /// Builds all tables from the JSON text of the file, at once and without a frame. Throws when the text is damaged.
    /// </summary>
    public static void Build(string json) => Build(RecordJson.Read<MasterDatas>(json));

    public static void Build(MasterDatas datas)
    {
        Ready = false;
        MakeTables(true);
        Fill(datas);
    }

    static void Fill(MasterDatas datas)
    {
        Datas = datas;
        try
        {
            foreach (var table in tables_) table.Create();
        }
        finally
        {
            Datas = null!;
        }
        Ready = true;
    }

    /// <summary>
    /// Reads the file of the resource server: scrambled, compressed JSON. The bytes are unscrambled in place.
    /// </summary>
    public static MasterDatas Unpack(byte[] file)
    {
        SecretCode.Revert(file, file);
        return RecordJson.Read<MasterDatas>(QvUtil.GZip.Decompress(file));
    }
}
