namespace Qv;

public partial class AePlayer
{
    /// <summary>
    /// One keyframe. What the twelve numbers mean depends on the kind of the layer; for most they are the axes X and Y
    /// and the origin W of its box.
    /// </summary>
    public struct FrameData
    {
        public Attribute Attr;
        public int Frame;
        public ColorEx Color;

        /// <summary>Particles: the colour at the end of their life. Text: the rotation, 65536 to a full turn.</summary>
        public ColorEx Color2;

        public float XX, XY, XZ, XW, YX, YY, YZ, YW, WX, WY, WZ, WW;
    }

    /// <summary>A named range of frames.</summary>
    public struct Marker
    {
        public int StartFrame, EndFrame;
    }

    /// <summary>A layer with its place in time and its keys.</summary>
    internal struct LayerData
    {
        public AeLayer AeLayer;
        public float W, H;
        public int now_, in_frame_, out_frame_;
        public bool disp_;

        /// <summary>The last one is a sentinel behind the last frame, never shown when there are others.</summary>
        public FrameData[] frame_;

        /// <summary>Finds the key for a frame, from the last one on: frames mostly go forward by a few.</summary>
        public void Update(AePlayer player, int frame)
        {
            disp_ = frame >= in_frame_ && frame <= out_frame_;
            if (!disp_) return;
            while (now_ > 0 && frame_[now_].Frame > frame) now_--;
            while (now_ + 2 < frame_.Length && frame_[now_ + 1].Frame <= frame) now_++;
            AeLayer.PreDisp?.Invoke(player, ref frame_[now_]);
        }
    }
}
