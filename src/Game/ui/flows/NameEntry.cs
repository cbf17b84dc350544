using QvUtil;
using Text = Id.USER_TEXT;

/// <summary>The player writes another name over the one on a plate. One at a time, since there is one field.</summary>
public static class NameEntry
{
    /// <summary>Begins with the name that shows: a new one may still be on its way to the server.</summary>
    public static void Open(Qv.AeLayer plate, Qv.AeLayer name, int longest, Qv.ColorEx color)
    {
        var field = AeInputField.Instance;
        field.Open(name.String, plate, name, longest);
        field.TextColor = color;
    }

    /// <summary>Once a frame while the entry is open; true when it has ended.</summary>
    /// <param name="restore">Shows the old name again.</param>
    /// <param name="send">Asks the server; the player goes on meanwhile.</param>
    public static bool Update(Action restore, Action<string> send)
    {
        var field = AeInputField.Instance;
        if (!field.IsOver) return false;
        if (field.IsError) Refuse(restore);
        else if (field.Text == "") Refuse(restore, Text.USER_CREATE_INPUT_EMPTY);
        else send(field.Text);
        return true;
    }

    public static void Refuse(Action restore, Text reason = Text.INPUT_TEXT_ERR)
    {
        restore();
        PopupWrapper.ErrorWindow(UserText.Get(reason), null);
    }
}
