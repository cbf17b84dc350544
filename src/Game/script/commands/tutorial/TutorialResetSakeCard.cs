namespace Script;

/// <summary>Puts the tutorial's materials into the first building, on this device only.</summary>
public sealed class TutorialResetSakeCard : CommandBase
{
    static readonly Id.CONSTANTS[] materials_ =
    [
        Id.CONSTANTS.TUTORIAL_MATERIAL_SET_ID1,
        Id.CONSTANTS.TUTORIAL_MATERIAL_SET_ID2,
        Id.CONSTANTS.TUTORIAL_MATERIAL_SET_ID3,
    ];

    public override void Start(Qv.BinaryReader reader) =>
        UserData.Building.GetByNo(0)?.TutorialSetMaterial(Array.ConvertAll(materials_, id => MasterData.Constants[id]));

    public override bool Update(Qv.BinaryReader reader) => RequestsDone;
}
