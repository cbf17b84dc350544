/// <summary>Stands in for a screen that isn't built yet: a sign hangs in its room.</summary>
public sealed class UIRoomToCome : UIBaseDummy
{
    public override bool Ready => ae_ is { Ready: true } && atlas_ is { Ready: true };

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.RoomSign, Id.Atlas.RoomSign);
    }
}
