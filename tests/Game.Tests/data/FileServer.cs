using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading.Tasks;

namespace Game.Tests.Data;

/// <summary>Hands out one file to whoever asks, and can go away and come back under the same address.</summary>
sealed class FileServer : IDisposable
{
    int port;
    TcpListener listener = null!;

    public FileServer() => Start();

    public string Address => $"http://127.0.0.1:{port}";

    public byte[] File { get; set; } = [];

    public List<string> Paths { get; } = [];

    public void Start()
    {
        listener = new(IPAddress.Loopback, port) { ExclusiveAddressUse = false };
        listener.Start();
        port = ((IPEndPoint)listener.LocalEndpoint).Port;
        _ = Serve(listener);
    }

    public void Stop() => listener.Dispose();

    public void Dispose() => Stop();

    async Task Serve(TcpListener open)
    {
        try
        {
            while (true)
            {
                using var client = await open.AcceptTcpClientAsync();
                await Answer(client);
            }
        }
        catch (Exception end) when (end is SocketException or ObjectDisposedException) { }
    }

    async Task Answer(TcpClient client)
    {
        try
        {
            using var reader = new StreamReader(client.GetStream());
            if (await reader.ReadLineAsync() is not { } request) return;
            Paths.Add(request.Split(' ')[1]);
            while (await reader.ReadLineAsync() is not ("" or null)) { }
            var head = $"HTTP/1.1 200 OK\r\nContent-Length: {File.Length}\r\nConnection: close\r\n\r\n";
            await client.GetStream().WriteAsync((byte[])[.. Encoding.ASCII.GetBytes(head), .. File]);
        }
        catch (IOException) { } // this one has gone; others still ask
    }
}
