namespace Content.Tables;

/// <summary>A row's cells as they are written, and its line.</summary>
public sealed record Row(int Line, string[] Cells);
