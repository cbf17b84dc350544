/// <summary>A level, which is the row's id, and the total experience that reaches it.</summary>
public interface ILevelRow : IMasterItem
{
    int Exp { get; }
}
