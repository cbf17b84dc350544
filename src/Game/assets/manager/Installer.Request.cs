namespace Qvam;

public static partial class Installer
{
    /// <summary>An item on its way into the container.</summary>
    public sealed class Request(Item item) : Engine.Wait
    {
        volatile bool loading_ = true;
        volatile float progress_;

        /// <summary>How many wait for it.</summary>
        internal volatile int Askers = 1;

        public Item Item => item;

        /// <summary>As the server sent it, still scrambled.</summary>
        public byte[] Bytes { get; private set; }

        /// <summary>1 once the bytes have arrived.</summary>
        public float Progress => progress_;

        /// <summary>Until it is installed.</summary>
        public bool Loading => loading_;

        public override bool KeepWaiting => loading_;

        internal void Take(byte[] bytes)
        {
            Bytes = bytes;
            progress_ = 1;
        }

        internal void End() => loading_ = false;
    }
}
