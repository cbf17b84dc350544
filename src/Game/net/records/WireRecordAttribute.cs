namespace Network;

/// <summary>
/// Marks a record that travels between game and server: the build writes its codec. Its keys are its field names in
/// order, a base class's after its own.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class WireRecordAttribute : Attribute;
