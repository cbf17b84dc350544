using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;
using Formats;
using Network;

namespace Game.Tests.Net;

/// <summary>
/// A game server on this machine that answers each request with the next line of its script, and remembers what it was
/// asked.
/// </summary>
public sealed class ScriptedServer : IDisposable
{
    readonly Loopback port;
    readonly BodyCipher cipher = new(Config.Current.ApiBodyKey);
    readonly Queue<Answer> script;

    /// <summary>Without a script, or after it, every request succeeds.</summary>
    public ScriptedServer(params Answer[] script)
    {
        this.script = new(script);
        port = new(Converse);
    }

    /// <summary>The bytes that go back to a request, whatever they are; null drops the connection.</summary>
    public delegate byte[] Answer(Request request);

    /// <summary>What comes after the script.</summary>
    public Answer Otherwise { get; init; } = Ok();

    public string Address => port.Address + "/";

    public List<Request> Requests { get; } = [];

    /// <summary>Success, with a record or without.</summary>
    public static Answer Ok(object? record = null) => Body(record == null ? [] : Wire.Encode(record));

    /// <summary>Success, with a record that has none of its fields.</summary>
    public static Answer EmptyRecord() => Body([0x80]);

    public static Answer Refuse(ResultCode code, string? message = null, string? error = null) =>
        Bytes(Wire.Encode(new Api.CommonResultData
        {
            result = (int)code,
            error = new() { message = message!, code = error! },
        }));

    public static Answer Bytes(byte[] body, int status = 200) => _ => Loopback.Reply(status, body);

    public void Dispose() => port.Dispose();

    static Answer Body(byte[] record) => request => Loopback.Reply(200, Wire.Encode(new Api.CommonResultData
    {
        body = request.Cipher.WriteReply(request["iv"], record),
    }));

    async Task Converse(NetworkStream stream)
    {
        var request = new Request(cipher, await Read(stream));
        Answer answer;
        lock (Requests)
        {
            Requests.Add(request);
            answer = script.Count > 0 ? script.Dequeue() : Otherwise;
        }
        if (answer(request) is { } bytes) await stream.WriteAsync(bytes);
    }

    static async Task<string> Read(NetworkStream stream)
    {
        var text = new StringBuilder();
        var buffer = new byte[4096];
        while (true)
        {
            text.Append(Encoding.ASCII.GetString(buffer, 0, await stream.ReadAsync(buffer)));
            var head = text.ToString().Split("\r\n\r\n", 2);
            if (head.Length < 2) continue;
            var length = head[0].Split("\r\n").First(line => line.StartsWith("Content-Length: ", StringComparison.OrdinalIgnoreCase))[16..];
            if (head[1].Length == int.Parse(length)) return text.ToString();
        }
    }

    /// <summary>What arrived: the path and the fields of the form.</summary>
    public sealed class Request(BodyCipher cipher, string http)
    {
        readonly Dictionary<string, string> form = http.Split("\r\n\r\n")[1].Split('&').Select(field => field.Split('='))
            .ToDictionary(parts => parts[0], parts => Uri.UnescapeDataString(parts[1].Replace('+', ' ')));

        public BodyCipher Cipher => cipher;

        public string Path => http.Split(' ')[1][1..];

        public string Fields => string.Join(' ', form.Keys);

        public string this[string field] => form[field];

        public T Record<T>() => Wire.Decode<T>(cipher.ReadRequest(this["iv"], this["body"]));
    }
}
