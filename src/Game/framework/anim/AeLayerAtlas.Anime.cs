namespace Qv;

public partial class AeLayerAtlas
{
    /// <summary>Cycles through sprites that follow each other in the atlas.</summary>
    public class Anime : AeLayerAtlas
    {
        SpriteCycle cycle_;

        public Anime(Atlas atlas, int no, int size, int frame) : base(null) => cycle_ = new(atlas, no, size, frame);

        /// <summary>The same sprites, from the first on.</summary>
        public Anime(Anime other) : base(null)
        {
            cycle_ = other.cycle_;
            cycle_.Reset();
        }

        public override void Disp(AePlayer player, ref AePlayer.FrameData key)
        {
            Tex = cycle_.Next(player.Pause);
            base.Disp(player, ref key);
        }

        public override void Reset() => cycle_.Reset();
    }
}
