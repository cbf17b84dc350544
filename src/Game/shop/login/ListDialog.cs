using Layers = AeId.LoginbonusList;

namespace LoginBonus;

/// <summary>Lists the login bonuses; a tap on one opens its calendar, without today's gift.</summary>
public sealed class ListDialog : RowListDialog<ListDialog, ScrollLoginBonusList, Network.Api.CommonLoginBonusResultData>
{
    public enum eStatus
    {
        None,
        Start,
        Main,
    }

    eStatus status_;

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.LoginbonusList, Id.Atlas.LoginBonus);
        LoadList(Layers.ListPos, Id.Ae.LoginbonusListCell, rows: 4, rowHeight: 200);
    }

    public override void DispIn()
    {
        base.DispIn();
        status_ = eStatus.Start;
    }

    public override void UpdateUI()
    {
        switch (status_)
        {
            case eStatus.Start:
                ShowList(UserData.LoginBonus.ResultList.FindAll(state => Calendars.Exists(state.lbid)));
                status_ = eStatus.Main;
                break;
            case eStatus.Main when ListPushed:
                list_.MainUpdate();
                if (list_.SelectRecode is { } state) OpenCalendar(state);
                break;
            case eStatus.Main when ae_[Layers.CloseButton].Tap:
                status_ = eStatus.None;
                Close();
                break;
        }
    }

    void OpenCalendar(Network.Api.CommonLoginBonusResultData state)
    {
        status_ = eStatus.None;
        list_.ScrollEventSystem(false);
        Calendars.Open(state, withGift: false, () =>
        {
            list_.ScrollEventSystem(true);
            status_ = eStatus.Main;
        });
    }
}
