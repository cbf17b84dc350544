using QvUtil;

/// <summary>
/// A dialog with fields to write into, a button to go on and one to go back. Each opening begins with an empty form.
/// </summary>
public abstract class AccountForm<T> : AccountDialog<T> where T : AccountForm<T>, new()
{
    /// <summary>The field that the player writes into.</summary>
    EntryField? open_;

    /// <summary>The form has come, or is back after a refusal or a question: the player may type at once.</summary>
    bool fresh_;

    /// <summary>The player went back.</summary>
    public bool TapBack { get; private set; }

    protected EntryField[] Fields { get; private set; } = [];

    /// <summary>Set while a request decides how the form goes on.</summary>
    protected bool Waits { get; set; }

    /// <summary>Layers of the two buttons and of what stands on them.</summary>
    protected abstract (int Yes, int YesText, int No, int NoText) Buttons { get; }

    public override void Init()
    {
        Label(Buttons.YesText, Id.USER_TEXT.OK);
        Label(Buttons.NoText, Id.USER_TEXT.BACK);
        Fields = MakeFields();
    }

    public override void DispIn()
    {
        base.DispIn();
        foreach (var field in Fields) field.Text = "";
        open_ = null;
        fresh_ = true;
        TapBack = false;
        Waits = false;
    }

    public override void UpdateUI()
    {
        // The touch that ends the writing also counts where it lands.
        if (Waits || open_ is { } written && !written.TryClose()) return;
        if (fresh_)
        {
            fresh_ = false;
            Write(Array.Find(Fields, static field => field.Text.Length == 0) ?? Fields[0]);
            return;
        }
        var last = open_;
        open_ = null;
        if (last != null && AeInputField.Instance.IsError) Refuse(Id.USER_TEXT.INPUT_TEXT_ERR);
        else if (last != null && AeInputField.Instance.Tabbed && Fields.Length > 1) Write(After(last));
        else Choose();
    }

    /// <summary>Acts on the first button or field that was tapped.</summary>
    protected virtual void Choose()
    {
        if (Tapped(Buttons.Yes)) Submit();
        else if (Cancelled(Buttons.No))
        {
            TapBack = true;
            Close();
        }
        else
        {
            if (Array.Find(Fields, field => Tapped(field.Box)) is { } field) Write(field);
        }
    }

    protected abstract EntryField[] MakeFields();

    /// <summary>The player wants to go on with what stands in the form.</summary>
    protected abstract void Submit();

    EntryField After(EntryField field) => Fields[(Array.IndexOf(Fields, field) + 1) % Fields.Length];

    void Write(EntryField field)
    {
        open_ = field;
        field.Open();
    }

    protected void Refuse(Id.USER_TEXT reason, Action? then = null)
    {
        fresh_ = true;
        PopupWrapper.ErrorWindow(UserText.Get(reason), then);
    }

    /// <summary>Asks whether what stands in the form is right.</summary>
    protected void Ask(Id.USER_TEXT question, Action yes, params ReadOnlySpan<object> values)
    {
        fresh_ = true;
        PopupWrapper.YesNoWindow(string.Format(UserText.Get(question), values), null, yes);
    }
}
