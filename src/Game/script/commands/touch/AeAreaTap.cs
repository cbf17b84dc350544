namespace Script;

/// <summary>
/// Once nothing loads, shows a pointer and waits for a tap on its layer. The tap also reaches what lies below.
/// </summary>
public sealed class AeAreaTap : CommandBase
{
    Id.Ae ae_id_;
    Id.Atlas atlas_id_;
    string layer_name_;
    bool shown_;

    public override void Start(Qv.BinaryReader reader)
    {
        ae_id_ = (Id.Ae)reader.GetInt();
        atlas_id_ = (Id.Atlas)reader.GetInt();
        layer_name_ = reader.GetString();
        shown_ = false;
    }

    public override bool Update(Qv.BinaryReader reader)
    {
        if (Loader.System.Loading) return false;
        if (shown_) return EventScript.TouchAe.Tap;

        EventScript.TouchAe.Start(ae_id_, atlas_id_, layer_name_, EventScript.eCheckType.Tap);
        shown_ = true;
        return false;
    }
}
