using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;

namespace PlayHost;

/// <summary>A port of this machine for a test's own small server, which talks to one caller at a time.</summary>
public sealed class Loopback : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public Loopback(Func<NetworkStream, Task> converse)
    {
        listener.Start();
        _ = Serve(converse);
    }

    /// <summary>Without a slash at its end.</summary>
    public string Address => $"http://{listener.LocalEndpoint}";

    /// <summary>The bytes of a whole HTTP reply.</summary>
    public static byte[] Reply(int status, byte[] body)
    {
        var head = $"HTTP/1.1 {status} -\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n";
        return [.. Encoding.ASCII.GetBytes(head), .. body];
    }

    public void Dispose() => listener.Dispose();

    async Task Serve(Func<NetworkStream, Task> converse)
    {
        try
        {
            while (true)
            {
                using var client = await listener.AcceptTcpClientAsync();
                await converse(client.GetStream());
            }
        }
        catch (Exception end) when (end is SocketException or ObjectDisposedException) { }
    }
}
