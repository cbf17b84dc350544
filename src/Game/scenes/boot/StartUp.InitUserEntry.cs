public static partial class StartUp
{
    /// <summary>Loads what the player's game is made of, now that the versions are known.</summary>
    sealed class InitUserEntry : Step
    {
        bool started_;

        public override void Update()
        {
            if (started_)
            {
                Active = !UserEntry.Ready;
                return;
            }
            ServerSetting.SetUpRerource();
            UserEntry.InitRestart();
            started_ = true;
        }
    }
}
