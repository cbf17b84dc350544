public static partial class StartUp
{
    /// <summary>Reads which account this machine remembers, and the local save.</summary>
    public sealed class SaveDataLoad : Step
    {
        bool loaded_;
        Popup.OkWindow win_;

        public override void Update()
        {
            if (!loaded_) Load();
            else if (win_ is not { Done: false }) Active = false;
        }

        void Load()
        {
            UserData.GetUserID();
            SaveLoad.Load();
            if (SaveLoad.IsBroken) win_ = new(UserText.START_SAVEDATA_BROKEN);
            loaded_ = true;
        }
    }
}
