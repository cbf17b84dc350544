namespace Qvam;

/// <summary>A group of the asset list: how many numbers it has room for, and its folder on the server.</summary>
public record struct GroupData(int Size, string Path);
