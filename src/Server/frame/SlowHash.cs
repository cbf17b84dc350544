using System.Security.Cryptography;
using System.Threading;
using System.Threading.Tasks;

namespace Server;

/// <summary>
/// The hash of the password that comes with a request. It is slow on purpose, so the operation that needs it is broken
/// off, and runs again when it is there.
/// </summary>
public sealed class SlowHash
{
    const int Rounds = 200_000, Length = 32, SaltLength = 16;

    /// <summary>At least half of the processor is left to all other requests.</summary>
    static readonly SemaphoreSlim places = new(Math.Max(1, Environment.ProcessorCount / 2));

    string password = "";
    byte[] salt = [];
    byte[]? hash;

    /// <summary>For a password that is to be stored.</summary>
    public byte[] NewSalt { get; } = RandomNumberGenerator.GetBytes(SaltLength);

    /// <summary>Throws a <see cref="MissingException"/> until <see cref="WorkOut"/> has run for these two.</summary>
    public byte[] Of(string password, byte[] salt)
    {
        if (hash != null && this.password == password && this.salt.AsSpan().SequenceEqual(salt)) return hash;
        (this.password, this.salt, hash) = (password, salt, null);
        throw new MissingException();
    }

    /// <summary>On a thread of its own: the common ones answer requests.</summary>
    public async Task WorkOut()
    {
        await places.WaitAsync();
        try
        {
            hash = await Task.Factory.StartNew(
                () => Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, Length),
                CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        }
        finally
        {
            places.Release();
        }
    }

    /// <summary>The hash is still to be worked out.</summary>
    public sealed class MissingException : Exception;
}
