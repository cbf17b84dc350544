namespace Engine;

/// <summary>Shape of a change over time, from 0 to 1.</summary>
public delegate float Ease(float t);
