using Content.Tables;

namespace Content.Scripts;

/// <summary>A command with the kinds of its operands, in the order of the file.</summary>
internal sealed record ScriptCommand(int Number, Column[] Operands);
