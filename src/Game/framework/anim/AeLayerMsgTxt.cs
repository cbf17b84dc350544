using Qv;

/// <summary>Types a message out, one character in a frame at most.</summary>
public class AeLayerMsgTxt(AeLayer text) : AeLayerText(text.String, text.Environment!, text.Color)
{
    public bool Pause;

    /// <summary>Seconds from one character to the next.</summary>
    public float Interval = .02f;

    /// <summary>The whole message.</summary>
    public string MsgTxt = "";

    /// <summary>Asked each frame; its yes shows the rest of the message at once.</summary>
    public Func<bool>? CheckEnd;

    /// <summary>Characters that are shown.</summary>
    public int MsgPos;

    public float TimeCnt;

    public bool IsEnd => MsgPos >= MsgTxt.Length;

    /// <summary>A new message starts from its first character.</summary>
    public override string String
    {
        get => MsgTxt;
        set
        {
            MsgTxt = value ?? "";
            Show(0);
        }
    }

    public void End() => Show(MsgTxt.Length);

    public override void Disp(AePlayer player, ref AePlayer.FrameData key)
    {
        // The message may have been replaced by a shorter one.
        if (MsgPos > MsgTxt.Length) End();
        if (!Pause) Type();
        if (CheckEnd?.Invoke() == true)
        {
            End();
            CheckEnd = null;
        }
        base.Disp(player, ref key);
    }

    void Type()
    {
        TimeCnt -= Engine.Time.Delta;
        if (TimeCnt > 0) return;
        TimeCnt = Interval;
        if (!IsEnd) Show(MsgPos + 1);
    }

    void Show(int characters)
    {
        MsgPos = characters;
        Str = MsgTxt[..characters];
    }
}
