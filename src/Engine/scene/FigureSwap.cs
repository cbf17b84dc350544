namespace Engine;

public record struct FigureSwap(float Time, int Slot, int Picture);
