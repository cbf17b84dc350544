namespace Content;

/// <summary>
/// One kind of work of the builder. Every class that derives from this is found and run by itself.
/// A step and its helpers share one folder and one namespace: <c>Content.Layouts</c> lies in src/Content/layouts.
/// </summary>
public abstract class Step
{
    /// <summary>Steps that must have ended before this one, because it reads what they write.</summary>
    public virtual IEnumerable<Type> After => [];

    /// <summary>
    /// Code besides the step's own folder whose change makes all its jobs run again: folders or files below src.
    /// </summary>
    public virtual IEnumerable<string> Code => ["Formats"];

    /// <summary>Runs for "check" only, not at each build.</summary>
    public virtual bool OnlyInCheck => false;

    /// <summary>
    /// The single pieces of work. Best one for each source file, since a job runs again only when something that it
    /// read has changed.
    /// </summary>
    public abstract IEnumerable<Job> Jobs(Workspace workspace);
}
