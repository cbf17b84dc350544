using System.Reflection;

namespace Network;

/// <summary>A request with the record that it sends and the one that answers it.</summary>
public abstract class Api<TResult> : Api where TResult : Api.ResultBodyBase, new()
{
    /// <summary>
    /// A reply without anything of its own tells only that the work is done: if it can't be read, it counts as empty.
    /// </summary>
    static readonly bool forgiving_ = typeof(TResult).GetFields(BindingFlags.DeclaredOnly | BindingFlags.Instance
        | BindingFlags.Public).Length == 0;

    protected Api(string method, object sendData)
    {
        Method = method;
        Body = Wire.Encode(sendData);
    }

    protected Api(string url, string method, object sendData) : base(url)
    {
        Method = method;
        Body = Wire.Encode(sendData);
    }

    /// <summary>The decoded reply; an empty record until then.</summary>
    public TResult Result { get; private set; } = new();

    public override void Finish(byte[] body)
    {
        try
        {
            Result = Wire.Decode<TResult>(body) ?? throw new InvalidDataException("The reply holds no record.");
            SetBodyBase(Result);
        }
        catch (InvalidDataException) when (forgiving_)
        {
            Result = new();
        }
    }
}
