/// <summary>A dialog as the dialog stack sees it.</summary>
public interface IPopup
{
    void DialogOpen();

    /// <summary>Updates the dialog; called once a frame while it is the top one.</summary>
    void DialogUpdate();

    void Disp();

    bool Done { get; }
}
