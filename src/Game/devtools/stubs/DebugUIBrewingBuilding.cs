using Engine;

public sealed class DebugUIBrewingBuilding : Component
{
    public DebugPartsIcon[] PartsIcons;
    public DebugPartsMaterial[] Materials;
    public DebugPartsInfoPanel Info;
    public SceneObject DisablePanel, MainPanel;
    public Button GachaButton, StartButton, GetButton, TimeShortButton, OpenBuildingButton, RightButton, LeftButton;
    public Qv.AeLayer StateText, Title, Time, SakeName;
}
