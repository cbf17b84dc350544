namespace Engine;

public sealed class Button : UiElement
{
    public string Text = "";
    public event Action? Clicked;

    internal override void Click() => Clicked?.Invoke();
}
