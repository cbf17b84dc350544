namespace Qvam;

public static partial class Installer
{
    /// <summary>An item on its way into the container.</summary>
    public sealed class Request(Item item) : Engine.Wait
    {
        volatile bool loading = true;
        volatile float progress;

        /// <summary>How many wait for it.</summary>
        internal volatile int Askers = 1;

        public Item Item => item;

        /// <summary>As the server sent it, still scrambled.</summary>
        public byte[] Bytes { get; private set; }

        /// <summary>1 once the bytes have arrived.</summary>
        public float Progress => progress;

        /// <summary>Until it is installed.</summary>
        public bool Loading => loading;

        public override bool KeepWaiting => loading;

        internal void Take(byte[] bytes)
        {
            Bytes = bytes;
            progress = 1;
        }

        internal void End() => loading = false;
    }
}
