using Engine;

/// <summary>What runs beside the task list in every frame: the back key and the player's stamina.</summary>
public sealed class UserUpdate : Component
{
    static UserUpdate? instance_;

    public static void Create()
    {
        if (instance_ != null) return;
        instance_ = Qv.EngineEx.Create<UserUpdate>();
        instance_.Object.KeepOverScenes();
    }

    public static new void Destroy()
    {
        Qv.EngineEx.Delete(instance_?.Object);
        instance_ = null;
    }

    /// <summary>Rests while something is on its way; a key pressed meanwhile is forgotten.</summary>
    protected override void OnUpdate()
    {
        if (Loader.System.Loading || Network.System.Active) return;
        Util.AndroidSupport.Update();
        UserData.Player?.UpdateStamina();
    }
}
