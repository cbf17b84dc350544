namespace Script;

/// <summary>Takes one of the tutorial's gifts. Asking twice gives nothing.</summary>
public sealed class TutorialGetItem : CommandBase
{
    public override void Start(Qv.BinaryReader reader)
    {
        var request = new Network.ApiTutorialItem(reader.GetInt());
        WebUtility.Connect(request, _ => GameUtil.AddItemData(request.Result.reward));
    }

    public override bool Update(Qv.BinaryReader reader) => RequestsDone;
}
