using Layers = AeId.Output;

/// <summary>Asks twice for the password of a new transfer code.</summary>
public sealed class UIInheritCreate : AccountForm<UIInheritCreate>
{
    /// <summary>The player has chosen a password; otherwise the player went back.</summary>
    public bool TapDecide { get; private set; }

    public string InheritPass1Str => Fields[0].Text;

    public string InheritPass2Str => Fields[1].Text;

    protected override Id.PkgAe Animation => Id.PkgAe.Output;

    protected override (int Yes, int YesText, int No, int NoText) Buttons =>
        (Layers.YesButton, Layers.YesText, Layers.NoButton, Layers.NoText);

    public override void Init()
    {
        base.Init();
        Label(Layers.Password1TextLabel, Id.USER_TEXT.INHERIT_CREATE_PASS1);
        Label(Layers.Password2TextLabel, Id.USER_TEXT.INHERIT_CREATE_PASS2);
    }

    public override void DispIn()
    {
        base.DispIn();
        TapDecide = false;
    }

    protected override EntryField[] MakeFields() =>
    [
        new(ae_, Layers.Password1, Layers.Password1Text, Id.PKG_CONSTANTS.INHERIT_PASS_LENGTH, secret: true),
        new(ae_, Layers.Password2, Layers.Password2Text, Id.PKG_CONSTANTS.INHERIT_PASS_LENGTH, secret: true),
    ];

    protected override void Submit()
    {
        if (InheritPass1Str.Length == 0) Refuse(Id.USER_TEXT.INHERIT_CREATE_PASS_EMPTY);
        else if (InheritPass1Str != InheritPass2Str) Refuse(Id.USER_TEXT.INHERIT_CREATE_ID_CHECK_ERROR);
        else
        {
            TapDecide = true;
            Close();
        }
    }
}
