// The classes in this folder are empty on purpose. They keep the fixed names of tools that only a studio's own
// development build has; this game neither needs nor calls them. Those of this file are scenes and holders of controls
// without any members, so they stand together.

using Engine;

public sealed class DebugMenu : Qv.BaseScene;

public sealed class DebugCheckBattle : Qv.BaseScene;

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
