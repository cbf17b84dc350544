/// <summary>A scene that only shows its objects.</summary>
public class ResourceCheck : Qv.BaseScene;
