using Content.Tables;

namespace Content.Texts;

/// <summary>A text as a player may see it, and the cell that it comes from.</summary>
internal sealed record Phrase(Table Table, Row Row, string Column, string Text);
