using Layers = AeId.TestPurchase;

namespace IAP;

/// <summary>The payment sheet of the test store: the pack, its price, and that nothing is charged.</summary>
public sealed class GUIPurchaseWindow : DialogBase<GUIPurchaseWindow>
{
    public const string Description = "これはテスト用の注文です。課金は発生しません。";

    Engine.StoreProduct product_;
    Action<bool> answer_;

    public static void Open(Engine.StoreProduct product, Action<bool> answer)
    {
        // The game waits for the store meanwhile, but its sign must not cover the sheet.
        Network.Icon.Active = false;
        Instance.product_ = product;
        Instance.answer_ = answer;
        StaticOpen(null, Qv.Layer.TOP);
    }

    public override void Load()
    {
        base.Load();
        LoadLayout(Id.Ae.TestPurchase, Id.Atlas.Dialog);
    }

    public override void Init()
    {
        ae_[Layers.StoreLogo].String = "テストストア";
        ae_[Layers.OrderNotice].String = Description;
        ae_[Layers.OrderYesText].String = "購入";
        ae_[Layers.OrderNoText].String = "キャンセル";
    }

    public override void DispIn()
    {
        base.DispIn();
        ae_[Layers.OrderName].String = product_.Name;
        ae_[Layers.OrderPrice].String = product_.Price;
    }

    public override void UpdateUI()
    {
        if (Tapped(Layers.OrderYesButton)) Answer(true);
        else if (Cancelled(Layers.OrderNoButton)) Answer(false);
    }

    void Answer(bool buys)
    {
        answer_(buys);
        Close();
    }
}
