namespace Network;

/// <summary>What the request queue asks of parts of the game that don't stand yet.</summary>
static class Pending
{
    public static bool Loading => false;
}
