// A scrolling list fills its icons anew with every line. What they show is made once and kept as long as the scene.
public static partial class IconUtil
{
    static readonly Dictionary<(Id.SYSTEM_TEXT, int, int), string> texts_ = [];
    static readonly Dictionary<int, string> numbers_ = [];
    static readonly Dictionary<(string, int), string> names_ = [];
    static readonly Dictionary<(int, int), Id.Atlas> charas_ = [];

    static void Forget()
    {
        texts_.Clear();
        numbers_.Clear();
        names_.Clear();
        charas_.Clear();
    }

    static string Text(Id.SYSTEM_TEXT id, int value, int other = 0) =>
        texts_.TryGetValue((id, value, other), out var text)
            ? text
            : texts_[(id, value, other)] = MasterData.TextSystem.Format(id, value, other);

    static string SkillLevel(int lv) =>
        texts_.TryGetValue((Id.SYSTEM_TEXT.COMMON_LV, lv, 0), out var text)
            ? text
            : texts_[(Id.SYSTEM_TEXT.COMMON_LV, lv, 0)] = MasterData.TextSystem[Id.SYSTEM_TEXT.COMMON_LV] + lv;

    static string Text(int number) =>
        numbers_.TryGetValue(number, out var text) ? text : numbers_[number] = number.ToString();

    /// <summary>A name that has to fit into the icon.</summary>
    static string Cut(string name, int length) =>
        name.Length <= length ? name
            : names_.TryGetValue((name, length), out var cut) ? cut
            : names_[(name, length)] = GameUtil.NameOmitted(name, length, "…");

    static Id.Atlas Picture(CharaData chara) => charas_.TryGetValue((chara.CharaId, chara.Skin), out var atlas) ? atlas
        : charas_[(chara.CharaId, chara.Skin)] =
            (Id.Atlas)Qvam.Loader.GetAtlasId(ResourcePath.CharaIcon(chara.CharaId, chara.Skin));
}
