using Network;

/// <summary>The steps of the tutorial that the player has finished (<see cref="Id.TUTORIAL_FLAGS"/>).</summary>
public sealed class TutorialData : FlagStore
{
    /// <summary>The first tutorial is over.</summary>
    public bool FirstEnd => Check((int)Id.TUTORIAL_FLAGS.FIRST_END);

    public void SetData(ApiTutorialList.ResultData res) => AddAll(res.flag_ids);

    /// <summary>
    /// Tells the server, and holds the step once it has agreed. Nothing follows for a step that is held already.
    /// </summary>
    public void Complete(int flag, Action? onSuccess = null, Action? onError = null)
    {
        if (flag == (int)Id.TUTORIAL_FLAGS.FIRST_END)
        {
            SaveLoad.Data.TutorialFlag = true;
            SaveLoad.Save();
        }
        if (Check(flag)) return;
        WebUtility.Connect(new ApiTutorialComplete(flag), _ =>
        {
            AddData(flag);
            onSuccess?.Invoke();
        }, onError);
    }
}
