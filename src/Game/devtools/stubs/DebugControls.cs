// Scenes and holders of controls for a developer's own scenes. The game makes none of them, and they do next to
// nothing, so they stand together.

using Engine;

public sealed class DebugMenu : Qv.BaseScene;

public sealed class DebugCheckBattle : Qv.BaseScene;

public sealed class TestEmpty : Qv.BaseScene
{
    protected override void OnStart() => Qv.Fade.In(Qv.Define.FADE_TIME);
}

public sealed class DebugUIBrewingBuilding : Component
{
    public DebugPartsIcon[] PartsIcons;
    public DebugPartsMaterial[] Materials;
    public DebugPartsInfoPanel Info;
    public SceneObject DisablePanel, MainPanel;
    public Button GachaButton, StartButton, GetButton, TimeShortButton, OpenBuildingButton, RightButton, LeftButton;
    public Qv.AeLayer StateText, Title, Time, SakeName;
}

public sealed class DebugUISummon : Component
{
    public Qv.AeLayer Rarity, Name, Num, MultiNum;
    public Button Single, Multi, Left, Right, SakeSelect;
}

public sealed class DebugPartsIcon : Component
{
    public Qv.AeLayer Name;
    public SceneObject IconPos;
}

public sealed class DebugPartsInfoPanel : Component
{
    public Qv.AeLayer Credit, Time, Quality;
}

public sealed class DebugArmsParameter : Component;
public sealed class DebugBattle : Component;
public sealed class DebugBuildingParameter : Component;
public sealed class DebugCharaParameter : Component;
public sealed class DebugFoodParameter : Component;
public sealed class DebugListNode : Component;
public sealed class DebugScrollView : Component;
public sealed class DebugUserData : Component;
public sealed class DebugUserDataArms : Component;
public sealed class DebugUserDataCard : Component;
public sealed class DebugUserDataChara : Component;
public sealed class DebugUserDataFood : Component;
public sealed class DebugUserDataItem : Component;
public sealed class DebugUserDataMaterial : Component;
public sealed class DebugUserDataMoney : Component;
public sealed class DebugUserDataQuest : Component;
public sealed class DebugUserDataSake : Component;
public sealed class DebugUserParameter : Component;
public sealed class DebugVoice : Component;

namespace GameDebugParts
{
    public sealed class ArmsSet : Component;
    public sealed class CharaDetail : Component;
    public sealed class CharaSet : Component;
    public sealed class DisablePanel : Component;
    public sealed class DropdownArms : Component;
    public sealed class DropdownChara : Component;
    public sealed class DropdownElement : Component;
    public sealed class DropdownFood : Component;
    public sealed class DropdownGenericSkill : Component;
    public sealed class DropdownRank : Component;
    public sealed class DropdownUserArms : Component;

    /// <summary>Takes clicks and does nothing with them.</summary>
    public sealed class DropdownUserChara : UiElement;
}

namespace UiKitUtil
{
    public class UiKitParts : Component;
    public sealed class LabelButton : UiKitParts;
    public sealed class LabelDropdown : UiKitParts;
    public sealed class LabelObj : UiKitParts;
    public sealed class LabelValue : UiKitParts;
}
