namespace Content.Tables;

/// <summary>The rows that a cell names.</summary>
/// <param name="Table">Where they stand.</param>
/// <param name="Rows">None when the cell names something that is not there.</param>
/// <param name="Place">The table, or the table and its column, as the rules write it.</param>
internal sealed record Link(Table Table, Row[] Rows, string Place);
