using System.Net;
using System.Net.Http;

namespace Engine;

/// <summary>
/// The proxy that this machine is set to. Addresses of the machine itself never go through it: it could not reach them,
/// and the game's own server is one.
/// </summary>
sealed class OutsideProxy : IWebProxy
{
    public ICredentials? Credentials
    {
        get => HttpClient.DefaultProxy.Credentials;
        set => HttpClient.DefaultProxy.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
