/// <summary>The player's base between battles. So far only what others ask of it.</summary>
public partial class Home
{
    static DateTime home_load_time_;

    /// <summary>The next start of the scene asks the server for its news again.</summary>
    public static void ResetTime() => home_load_time_ = DateTime.MinValue;
}
