/// <summary>A bar of buttons beside the home screens. It only tells of taps; the home scene acts on them.</summary>
public abstract class MenuBar(Id.Ae ae, Id.Atlas atlas, int hidden_x, int hidden_y)
    : UIBaseBar(ae, atlas, hidden_x, hidden_y)
{
    /// <summary>Hides a badge and gives it the mark that it shows unless it counts something.</summary>
    protected void ResetBadge(int badge, int text)
    {
        ShowBadge(badge, text, false);
        Label(text, Id.SYSTEM_TEXT.COMMON_EXCLAMATION);
    }

    protected void ShowBadge(int badge, int text, bool on) => ae_[badge].Visible = ae_[text].Visible = on;
}
