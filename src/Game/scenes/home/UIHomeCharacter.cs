/// <summary>The leader's figure in the home scene. Not built yet.</summary>
public partial class UIHomeCharacter : Engine.Component
{
}
