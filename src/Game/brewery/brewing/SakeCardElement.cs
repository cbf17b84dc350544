using QvUtil;
using Layers = AeId.CharacterIcon;

/// <summary>A sake card in the picker, with its name and how many of its recipe item are held.</summary>
public sealed class SakeCardElement : MarkedElement
{
    public const int WIDTH = 240, HEIGHT = 352;

    public SakeCardElement(MasterBuildingParts.Items card) : base(Layers.Plate, Layers.SelectFrame)
    {
        Mst = card;
        MasterId = card.id;
    }

    public MasterBuildingParts.Items Mst { get; }

    public override void Apply(AeScrollElement cell)
    {
        base.Apply(cell);
        IconUtil.SetBuildingPartsIcon(Ae, Atlas, MasterId);
        Ae[Layers.SelectFrame].Visible = Select;
        var caption = Ae[Layers.ParameterText];
        caption.String = $"{Mst.name}\n{MasterData.TextSystem[Id.SYSTEM_TEXT.COMMON_HAVE]} {caption.String}";
    }
}
