/// <summary>Loads scenes by name and holds the game's own draw layers.</summary>
public static class GameManager
{
    /// <summary>Every change of scene goes through here.</summary>
    public static void LoadScene(string name) => Qv.SceneManager.LoadScene(name);
}
