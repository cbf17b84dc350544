namespace Formats;

/// <summary>A record whose fields go into a file and come back out of it in one and the same order.</summary>
internal interface IFields
{
    void Transfer(Fields file);
}
