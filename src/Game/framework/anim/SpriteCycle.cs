namespace Qv;

/// <summary>
/// Neighbouring sprites of an atlas, each shown for some ticks of the player, whatever time they take.
/// </summary>
internal struct SpriteCycle(Atlas atlas, int no, int size, int frame)
{
    readonly Atlas atlas_ = atlas;
    readonly int no_ = no, size_ = size, frame_ = frame;
    int now_, now_frame_ = frame;

    /// <summary>The sprite of this tick.</summary>
    public Atlas.Texture Next(bool pause)
    {
        var sprite = atlas_[no_ + now_];
        if (!pause && --now_frame_ <= 0)
        {
            now_frame_ = frame_;
            now_ = (now_ + 1) % size_;
        }
        return sprite;
    }

    public void Reset()
    {
        now_ = 0;
        now_frame_ = frame_;
    }
}
