/// <summary>
/// A sequence of windows and requests that runs by itself from its construction on. Its owner waits for
/// <see cref="Done"/> and then deletes it.
/// </summary>
public class CommonFlow
{
    Qv.Task? task_;

    public CommonFlow() => task_ = Qv.Task.Create(Update, Qv.Priority.QV_SCENE_MAIN);

    public bool Done { get; set; }

    public virtual void Delete()
    {
        task_?.Clear();
        task_ = null;
    }

    /// <summary>Once a frame until the flow is deleted.</summary>
    public virtual void Update() => Done = true;
}
