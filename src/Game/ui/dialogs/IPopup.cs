/// <summary>What the dialog stack can drive.</summary>
public interface IPopup
{
    void DialogOpen();

    /// <summary>Once a frame while nothing lies above it.</summary>
    void DialogUpdate();

    void Disp();

    bool Done { get; }
}
