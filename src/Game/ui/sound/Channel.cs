namespace Sound;

/// <summary>The players of one kind of sound, with their common volume.</summary>
sealed class Channel(int group)
{
    Player[] players_ = [];
    float volume_ = 1;

    public float Volume
    {
        get => volume_;
        set
        {
            volume_ = value;
            SetVolume();
        }
    }

    /// <summary>Something plays or is about to.</summary>
    public bool Playing => Array.Exists(players_, static player => player.Active);

    /// <summary>Null while there is no sound system.</summary>
    public Player? this[int track] => track >= 0 && track < players_.Length ? players_[track] : null;

    public void Init(Engine.SceneObject root, int count)
    {
        players_ = [.. Enumerable.Range(0, count).Select(_ => new Player(root.Add<Engine.Source>(), group))];
        SetVolume();
    }

    public void SetVolume()
    {
        foreach (var player in players_) player.TypeVolume = volume_ * System.Volume;
    }

    public void Update()
    {
        foreach (var player in players_) player.Update();
    }

    public void Stop(float time)
    {
        foreach (var player in players_) player.Stop(time);
    }

    public void Clear()
    {
        foreach (var player in players_) player.Stop();
        players_ = [];
    }

    public bool Check(int grp, int id) => Array.Exists(players_, player => player.Group == grp && player.Id == id);

    public bool CheckBeginning(int grp, int id) =>
        Array.Exists(players_, player => player.Group == grp && player.Id == id && player.Time == 0);

    /// <summary>
    /// A free player, or else the one with the least important sound, reset; null when all are more important than this
    /// one. Higher numbers are less important; of equal ones the last player gives way.
    /// </summary>
    public Player? Choose(int priority)
    {
        Player? least = null;
        foreach (var player in players_)
        {
            if (!player.Active) return player;
            if (player.Priority < priority) continue;
            priority = player.Priority;
            least = player;
        }
        least?.Stop();
        return least;
    }

    /// <summary>The player of that number, reset.</summary>
    public Player? Take(int track)
    {
        var player = this[track];
        player?.Stop();
        return player;
    }
}
