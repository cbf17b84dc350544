using System.Threading;
using System.Threading.Tasks;
using Microsoft.Extensions.Hosting;

namespace Server;

/// <summary>
/// Leaves Ctrl+C and termination to the system, which ends the process at once. Nothing is lost: every answered request
/// is on the disk.
/// </summary>
sealed class PlainLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
