using Engine;

namespace Sound;

/// <summary>One voice of the mixer. It plays its requests one after the other.</summary>
public sealed class Player
{
    enum State
    {
        STOP,
        WAIT,
        LOAD,
        PLAY,
        PLAYING,
    }

    readonly Source audio_;
    readonly Queue<Request> entry_ = new();
    Request? now_;
    State state_;
    bool pause_, fade_, fade_stop_;
    float fade_start_, fade_end_, fade_time_, fade_endtime_;

    internal Player(Source audio, int grp)
    {
        audio_ = audio;
        Group = grp;
    }

    /// <summary>Something plays or waits, though perhaps paused.</summary>
    public bool Active { get; private set; }

    public bool Playing { get; private set; }

    /// <summary>Of the sound itself; a fade changes it.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Channel volume times master volume.</summary>
    public float TypeVolume { get; set; } = 1;

    /// <summary>Asset group of the last sound given; those that come with the game have negative ones.</summary>
    public int Group { get; private set; }

    /// <summary>Number of the last sound given; -1 when there is none.</summary>
    public int Id { get; private set; } = -1;

    /// <summary>Of the sound that plays; a higher number means less important.</summary>
    public int Priority => audio_.Priority;

    public bool Loop { get => audio_.Loop; set => audio_.Loop = value; }

    public float Pitch { get => audio_.Pitch; set => audio_.Pitch = value; }

    /// <summary>Seconds.</summary>
    public float Time { get => audio_.Time; set => audio_.Time = value; }

    public bool Pause
    {
        get => pause_;
        set
        {
            if (!Active || pause_ == value) return;
            pause_ = value;
            Playing = !value && state_ == State.PLAYING;
            if (value) audio_.Pause();
            else audio_.Resume();
        }
    }

    /// <summary>It fades away, and nothing comes after it.</summary>
    internal bool Ending => fade_stop_ && entry_.Count == 0;

    /// <summary>Ends everything at once.</summary>
    public void Stop()
    {
        if (Active) Reset();
    }

    /// <summary>Fades the sound out over so many seconds and drops all that wait.</summary>
    public void Stop(float time)
    {
        if (!Active) return;
        if (time <= 0 || pause_)
        {
            Reset();
            return;
        }
        DropWaiting();
        if (Playing)
        {
            Fade(Volume, 0, time);
            fade_stop_ = true;
        }
        else EndNow();
    }

    public void Fade(float start, float end, float time)
    {
        if (!Playing) return;
        // A fade without time still takes its one step, which also ends a sound that is being stopped.
        fade_ = true;
        Volume = time > 0 ? start : end;
        fade_start_ = start;
        fade_end_ = end;
        fade_time_ = 0;
        fade_endtime_ = time;
    }

    /// <summary>Appends a sound that is there. Without one nothing happens.</summary>
    internal void PlaySe(Clip? clip, int grp, int id, float vol, bool loop, float wait, int pri)
    {
        if (clip != null) Add(clip, null, grp, id, vol, loop, wait, pri);
    }

    /// <summary>Appends a sound that is loaded first.</summary>
    internal void PlayStream(int grp, int id, float vol, bool loop, float wait, int pri) =>
        Add(null, grp >= 0 ? Qvam.AssetBundle.AudioClip.Create(grp, id) : Qvam.Loader.LoadAsync((global::Id.PkgBgm)id),
            grp, id, vol, loop, wait, pri);

    void Add(Clip? clip, Qvam.AudioClip? stream, int grp, int id, float vol, bool loop, float wait, int pri)
    {
        var request = Request.GetObject();
        request.Clip = clip;
        request.Stream = stream;
        request.Volume = vol;
        request.Loop = loop;
        request.Wait = wait;
        request.Priority = pri;
        entry_.Enqueue(request);
        Group = grp;
        Id = id;
        Active = true;
    }

    /// <summary>Once a frame. States that take no time follow each other at once.</summary>
    internal void Update()
    {
        while (Active && !pause_ && Step()) { }
    }

    /// <summary>Answers whether the next state begins in this frame.</summary>
    bool Step()
    {
        switch (state_)
        {
            case State.STOP:
                if (!entry_.TryDequeue(out now_))
                {
                    Id = -1;
                    Active = false;
                    return false;
                }
                state_ = State.WAIT;
                return true;
            case State.WAIT:
                now_!.Wait -= Engine.Time.Delta;
                if (now_.Wait > 0) return false;
                state_ = now_.Clip != null ? State.PLAY : State.LOAD;
                return true;
            case State.LOAD:
                if (now_!.Stream!.Loading) return false;
                now_.Clip = now_.Stream.Asset;
                state_ = State.PLAY;
                return true;
            case State.PLAY:
                Begin();
                return true;
            default:
                return Follow();
        }
    }

    void Begin()
    {
        // What was asked of the sound before is not meant for this one.
        fade_ = fade_stop_ = false;
        Volume = now_!.Volume;
        audio_.Clip = now_.Clip;
        audio_.Loop = now_.Loop;
        audio_.Priority = now_.Priority;
        audio_.Volume = Volume * TypeVolume;
        audio_.Play();
        state_ = State.PLAYING;
    }

    bool Follow()
    {
        Playing = audio_.Playing;
        if (Playing && fade_ && !FadeStep())
        {
            audio_.Stop();
            Playing = false;
        }
        if (Playing)
        {
            audio_.Volume = Volume * TypeVolume;
            return false;
        }
        EndNow();
        return true;
    }

    /// <summary>Answers whether the sound goes on.</summary>
    bool FadeStep()
    {
        fade_time_ += Engine.Time.Delta;
        fade_ = fade_time_ < fade_endtime_;
        Volume = fade_ ? fade_start_ + fade_time_ * (fade_end_ - fade_start_) / fade_endtime_ : fade_end_;
        return fade_ || !fade_stop_;
    }

    void Reset()
    {
        audio_.Stop();
        DropWaiting();
        EndNow();
        Id = -1;
        Active = false;
        Playing = false;
        pause_ = false;
    }

    void DropWaiting()
    {
        while (entry_.TryDequeue(out var request)) request.ReturnObject();
    }

    void EndNow()
    {
        now_?.ReturnObject();
        now_ = null;
        fade_ = fade_stop_ = false;
        state_ = State.STOP;
    }
}
