using Engine;

namespace Qv;

public static partial class File
{
    /// <summary>An open file with a cursor, shared with other readers and writers.</summary>
    public abstract class Stream
    {
        readonly FileStream stm_;
        volatile bool busy_;

        private protected Stream(string file, FileMode mode, FileAccess access) =>
            stm_ = new(file, mode, access, FileShare.ReadWrite);

        private protected FileStream Open => stm_;

        /// <summary>A transfer is under way.</summary>
        private protected bool Busy => busy_;

        public void Close() => stm_.Dispose();

        /// <summary>Ends the wait for a transfer also when it failed, or when the file was closed meanwhile.</summary>
        private protected async void Await(global::System.Threading.Tasks.Task transfer)
        {
            busy_ = true;
            try
            {
                await transfer;
            }
            catch (Exception error) when (error is IOException or ObjectDisposedException)
            {
                Log.Error($"a file transfer ended early: {error.GetType().Name}");
            }
            busy_ = false;
        }
    }

    public sealed class Reader(string file) : Stream(file, FileMode.Open, FileAccess.Read)
    {
        public bool Reading => Busy;

        public int Length => (int)Open.Length;

        public int Read(byte[] bytes, int size) => Read(bytes, 0, size);

        public int Read(byte[] bytes, int offset, int size) =>
            Open.ReadAtLeast(bytes.AsSpan(offset, size), size, false);

        /// <summary>Ask <see cref="Reading"/>.</summary>
        public void ReadAsync(byte[] bytes, int size) => ReadAsync(bytes, 0, size);

        public void ReadAsync(byte[] bytes, int offset, int size) =>
            Await(Open.ReadAtLeastAsync(bytes.AsMemory(offset, size), size, false).AsTask());

        /// <summary>From the start.</summary>
        public void Seek(int offset) => Open.Seek(offset, SeekOrigin.Begin);
    }

    public sealed class Writer(string file, bool new_file)
        : Stream(file, new_file ? FileMode.Create : FileMode.OpenOrCreate, FileAccess.Write)
    {
        public bool Writing => Busy;

        public int Length { get => (int)Open.Length; set => Open.SetLength(value); }

        public void Write(byte[] bytes) => Open.Write(bytes);

        public void Write(byte[] bytes, int offset, int size) => Open.Write(bytes, offset, size);

        /// <summary>Ask <see cref="Writing"/>.</summary>
        public void WriteAsync(byte[] bytes) => WriteAsync(bytes, 0, bytes.Length);

        public void WriteAsync(byte[] bytes, int offset, int size) => Await(Open.WriteAsync(bytes, offset, size));

        /// <summary>From the start; a shorter file is lengthened up to there.</summary>
        public void Seek(int offset)
        {
            if (Open.Length < offset) Open.SetLength(offset + 1);
            Open.Seek(offset, SeekOrigin.Begin);
        }
    }
}
