/// <summary>Goods granted by tutorial steps.</summary>
public sealed class MasterTutorialItem : MasterBase<MasterTutorialItem.Items>
{
    protected override Items[] Master => MasterData.Datas.TutorialItems;

    public sealed class Items : IMasterItem
    {
        public int id;
        public Id.TUTORIAL_FLAGS tutorial_flag;
        public int item_type_id, item_id, quantity, param_1, param_2, param_3;

        public int MasterId => id;
    }
}
