namespace Qvam;

public sealed partial class Loader
{
    /// <summary>
    /// Steps every request once a frame. Those for downloaded items wait until one of the readers is free.
    /// </summary>
    public static class RequestManager
    {
        static readonly Request entry_ = new(), run_ = new();
        static readonly Stack<Reader> reader_ = new();
        static Reader[] reader_all_ = [];

        /// <summary>Some request waits or runs.</summary>
        internal static bool Loading { get; set; }

        public static void Init()
        {
            reader_all_ = [.. Enumerable.Range(0, Setting.SimultaneousLoadCount).Select(_ => new Reader())];
            foreach (var reader in reader_all_) reader_.Push(reader);
        }

        /// <summary>For a downloaded item: it gets a reader as soon as one is free.</summary>
        public static void Entry(Request request)
        {
            Add(request, entry_);
            LendReaders();
        }

        /// <summary>For what comes with the game and needs no reader.</summary>
        public static void Run(Request request) => Add(request, run_);

        /// <summary>The request has taken its bytes: the next one may read.</summary>
        public static void ReturnReader(Request request)
        {
            request.Reader!.Forget();
            reader_.Push(request.Reader);
            request.Reader = null;
        }

        public static void Update()
        {
            if (!Loading) return;
            for (Request request = run_.Next, next; request != run_; request = next)
            {
                next = request.Next;
                Step(request);
            }
            // Readers that have just come back go on with the next ones in the same frame.
            LendReaders();
            Loading = entry_.Next != entry_ || run_.Next != run_;
        }

        static void LendReaders()
        {
            while (entry_.Next != entry_ && reader_.TryPop(out var reader))
            {
                var request = entry_.Next;
                request.Reader = reader;
                request.UnLink();
                request.Link(run_);
                Step(request);
            }
        }

        static void Step(Request request)
        {
            request.Reader?.Update();
            request.Update();
            if (!request.Loading) request.UnLink();
        }

        public static void Release()
        {
            while (entry_.Next != entry_) entry_.Next.UnLink();
            while (run_.Next != run_)
            {
                var request = run_.Next;
                request.UnLink();
                request.Abort();
            }
            foreach (var reader in reader_all_) reader.Release();
            reader_all_ = [];
            reader_.Clear();
        }

        static void Add(Request request, Request ring)
        {
            request.Link(ring);
            Loading = true;
        }
    }
}
