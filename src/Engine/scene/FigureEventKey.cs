namespace Engine;

public record struct FigureEventKey(float Time, string Name, string Value);
