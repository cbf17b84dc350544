/// <summary>
/// The four lines of a panel that show <see cref="FourStats"/>. A change stands in the layer with the value's name and
/// Plus, or with Minus where the layout has one. The captions are the layers StatCaption01 to 04.
/// </summary>
public sealed class StatLines
{
    public static readonly string[] Numbers = ["StrengthNum", "VitalityNum", "TechnicNum", "MentalNum"];
    public static readonly string[] WithChanges = ["Strength", "Vitality", "Technic", "Menta"];

    static readonly Id.SYSTEM_TEXT[] captions_ =
    [
        Id.SYSTEM_TEXT.SORT_NAME_STR, Id.SYSTEM_TEXT.SORT_NAME_VIT,
        Id.SYSTEM_TEXT.SORT_NAME_TEC, Id.SYSTEM_TEXT.SORT_NAME_MEN,
    ];

    readonly Qv.AePlayer ae_;
    readonly string[] layers_;

    public StatLines(Qv.AePlayer ae, string[] layers)
    {
        ae_ = ae;
        layers_ = layers;
        for (var i = 0; i < FourStats.Count; i++)
            ae[$"StatCaption{i + 1:00}"].String = MasterData.TextSystem[captions_[i]];
    }

    /// <summary>Null shows dashes.</summary>
    public void Show(FourStats? stats)
    {
        for (var i = 0; i < FourStats.Count; i++)
            ae_[layers_[i]].String = stats?[i].ToString() ?? MasterData.TextSystem[Id.SYSTEM_TEXT.COMMON_EMPTY];
    }

    /// <summary>Null shows nothing.</summary>
    public void ShowChange(FourStats? change)
    {
        for (var i = 0; i < FourStats.Count; i++)
        {
            var text = change?[i].ToString("(+#);(-#); ") ?? "";
            var minus = layers_[i] + "Minus";
            var has_minus = ae_.CheckLayerName(minus);
            var falls = has_minus && change?[i] < 0;
            ae_[layers_[i] + "Plus"].String = falls ? "" : text;
            if (has_minus) ae_[minus].String = falls ? text : "";
        }
    }
}
