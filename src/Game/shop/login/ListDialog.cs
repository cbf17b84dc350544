using Layers = AeId.LoginbonusList;

namespace LoginBonus;

/// <summary>Lists the login bonuses; a tap on one opens its calendar, without today's gift.</summary>
public sealed class ListDialog : RowListDialog<ListDialog, ScrollLoginBonusList, Network.Api.CommonLoginBonusResultData>
{
    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.LoginbonusList, Id.Atlas.LoginBonus);
        LoadList(Layers.ListPos, Id.Ae.LoginbonusListCell, rows: 4, rowHeight: 200);
    }

    public override void DispLoop()
    {
        base.DispLoop();
        ShowList(UserData.LoginBonus.ResultList.FindAll(state => Calendars.Exists(state.lbid)));
    }

    public override void UpdateUI()
    {
        if (ListPushed)
        {
            list_.MainUpdate();
            if (list_.SelectRecode is { } state) Calendars.Open(state, withGift: false, null);
        }
        else if (ae_[Layers.CloseButton].Tap) Close();
    }
}
