using Network;

namespace PlayHost;

/// <summary>
/// A world in which only what a test writes down exists; texts and constants are all there, the constants 0 unless
/// given.
/// </summary>
public static class World
{
    public static readonly DateTime Noon = new(2026, 4, 1, 12, 0, 0);

    /// <summary>Builds the tables and begins with empty holdings at noon.</summary>
    public static void Begin(Action<MasterData.MasterDatas>? fill = null, params (Enum id, double value)[] constants)
    {
        MasterData.Build(File(fill, constants));
        SaveLoad.Data = new();
        GameUtil.UpdateNowTime(Noon);
        UserData.Init();
    }

    public static MasterData.MasterDatas File(
        Action<MasterData.MasterDatas>? fill = null, params (Enum id, double value)[] constants)
    {
        var file = new MasterData.MasterDatas();
        foreach (var table in file.GetType().GetFields())
            table.SetValue(file, Array.CreateInstance(table.FieldType.GetElementType()!, 0));
        file.TextSystem = [.. Enum.GetValues<Id.SYSTEM_TEXT>()
            .Select(id => new MasterTextSystem.Items { id = id, ja = $"ja {id} {{0}}", en = $"en {id}" })];
        file.Constants = [.. Enum.GetValues<Id.CONSTANTS>()
            .Select(id => new MasterConstants.Items { id = (int)id, value = (int)Value(id) })];
        file.ConstantsFloat = [.. Enum.GetValues<Id.CONSTANTS_FLOAT>()
            .Select(id => new MasterConstantsFloat.Items { id = (int)id, value = (float)Value(id) })];
        fill?.Invoke(file);
        return file;

        double Value(Enum id) => constants.FirstOrDefault(constant => constant.id.Equals(id)).value;
    }

    public static string At(double minutes) => Noon.AddMinutes(minutes).ToString("yyyy-MM-dd HH:mm:ss");

    public static Api.CommonCharaResultData Chara(long uid, int cid = 1, int rank = 1) =>
        new() { uid = uid, cid = cid, rank = rank, lv = 1, elm = 1, skin = 1 };

    public static Api.CommonDeckResultData Deck(
        long uid, int num, long leader, long[]? charas = null, long[]? cards = null, long[]? arms = null) =>
        new()
        {
            uid = uid,
            num = num,
            lcuid = leader,
            name = $"team {num}",
            charas = charas ?? [],
            cards = cards ?? [],
            arms = arms ?? [],
        };
}
