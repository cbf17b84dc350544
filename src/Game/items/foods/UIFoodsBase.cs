/// <summary>What the screens of the kitchen share: the box extension, the lock and the picture of a dish.</summary>
public abstract class UIFoodsBase : UIBaseWorkshop
{
    FoodExtensionFlow? food_ext_flow_;

    public override void DispOut()
    {
        base.DispOut();
        EndExtension();
    }

    public override void Delete()
    {
        base.Delete();
        EndExtension();
    }

    protected sealed override void UpdateWork()
    {
        if (food_ext_flow_ == null) AnswerTouches();
        else if (food_ext_flow_.Done)
        {
            EndExtension();
            InfoWindowUpdate();
        }
    }

    /// <summary>Once a frame while nothing is waited for.</summary>
    protected abstract void AnswerTouches();

    /// <summary>Fills the screen's panel anew.</summary>
    protected abstract void InfoWindowUpdate();

    /// <summary>Offers more room for dishes; the panel is filled anew afterwards.</summary>
    protected void Extend() => food_ext_flow_ = new();

    /// <summary>Shows a dish without a frame, as large as the layer; null shows nothing.</summary>
    protected static void ShowPicture(Qv.AeLayer layer, MasterFoods.Items? food)
    {
        IconUtil.IconTaskCancel(layer);
        layer.Visible = false;
        if (food != null) IconUtil.IconTaskSet(layer, ResourcePath.FoodsIcon(food.id));
    }

    protected void ShowLock(int layer, FoodData? food) =>
        ae_[layer].Texture = atlas_.Switch("CookingLockIcon", food is { Favorite: true });

    void EndExtension()
    {
        food_ext_flow_?.Delete();
        food_ext_flow_ = null;
    }
}
