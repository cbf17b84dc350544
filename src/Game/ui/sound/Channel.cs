namespace Sound;

/// <summary>The players of one kind of sound, with their common volume.</summary>
sealed class Channel(int group)
{
    Player[] players = [];
    float volume = 1;

    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            SetVolume();
        }
    }

    /// <summary>Something plays or is about to.</summary>
    public bool Playing => Array.Exists(players, static player => player.Active);

    /// <summary>Null while there is no sound system.</summary>
    public Player? this[int track] => track >= 0 && track < players.Length ? players[track] : null;

    public void Init(Engine.SceneObject root, int count)
    {
        players = [.. Enumerable.Range(0, count).Select(_ => new Player(root.Add<Engine.Source>(), group))];
        SetVolume();
    }

    public void SetVolume()
    {
        foreach (var player in players) player.TypeVolume = volume * System.Volume;
    }

    public void Update()
    {
        foreach (var player in players) player.Update();
    }

    public void Stop(float time)
    {
        foreach (var player in players) player.Stop(time);
    }

    public void Clear()
    {
        foreach (var player in players) player.Stop();
        players = [];
    }

    public bool Check(int grp, int id) => Array.Exists(players, player => player.Group == grp && player.Id == id);

    public bool CheckBeginning(int grp, int id) =>
        Array.Exists(players, player => player.Group == grp && player.Id == id && player.Time == 0);

    /// <summary>
    /// A free player, or else the one with the least important sound, reset; null when all are more important than this
    /// one. Higher numbers are less important; of equal ones the last player gives way.
    /// </summary>
    public Player? Choose(int priority)
    {
        Player? least = null;
        foreach (var player in players)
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
