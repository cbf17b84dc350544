/*
 * Hands out one BannerTex for each file name within a scene and fills it through a request that is
 * stepped once a frame. The request reads the stored file when BannerManager marks it as current;
 * otherwise it downloads the picture, shows it and then stores it. LoadAsync updates BannerManager
 * before it makes the request, because that mark and version decide the first step.
 */
namespace Loader;

/// <summary>Banner pictures: from the local file while that is current, else from the banner server.</summary>
public static class Banner
{
    sealed class Request(BannerTex banner, string filename) : System.Request
    {
        enum State
        {
            START,
            READING,
            WRITING,
            LOADING,
            ERROR,
        }

        /// <summary>
        /// Not null here: LoadAsync makes a request only for a name that PathOf accepts.
        /// </summary>
        readonly string path_ = BannerManager.PathOf(filename)!;
        State state_;
        Qvam.WebReader www_;
        string commit_id_;
        Qv.Job job_;
        byte[]? bytes_;

        public override void Update()
        {
            switch (state_)
            {
                case State.START when BannerManager.IsLatest(filename):
                    job_ = new(() => bytes_ = Qvam.Storage.Read(path_));
                    state_ = State.LOADING;
                    break;
                case State.START:
                    // Kept for the check after writing, as BannerManager may be given another
                    // version while this one is fetched.
                    commit_id_ = BannerManager.GetData(filename).CommitId;
                    www_ = new($"{ServerSetting.BannerUrl}{commit_id_}/{filename}");
                    state_ = State.READING;
                    break;
                case State.LOADING when !job_.KeepWaiting:
                    if (banner.Init(bytes_)) End();
                    else
                    {
                        // The stored file is gone or broken.
                        BannerManager.SetLatest(filename, false);
                        // With the mark gone, START goes to the download instead of reading the
                        // same file again.
                        state_ = State.START;
                    }
                    break;
                case State.READING when www_.Done:
                    TakeDownload();
                    break;
                case State.WRITING when !job_.KeepWaiting:
                    // If version B was asked for while A was on its way, the file holds A and is
                    // not marked as current, so a later request fetches B.
                    if (job_.Error == null)
                        BannerManager.SetLatest(filename, BannerManager.GetData(filename).CommitId == commit_id_);
                    else Engine.Log.Error($"banner {filename}: {job_.Error}");
                    SaveLoad.Save();
                    End();
                    break;
                case State.ERROR when !Qvam.Loader.Error:
                    state_ = State.START;
                    break;
            }
        }

        void TakeDownload()
        {
            var error = www_.Error;
            var bytes = www_.Bytes!;
            www_.Close();
            if (error == null && !banner.Init(bytes)) error = $"data error ({filename})";
            if (error == null)
            {
                // The picture is already ready here. The request only stays pending until the file
                // is written, and a failed write leaves it unmarked.
                job_ = new(() => Qvam.Storage.Write(path_, bytes));
                state_ = State.WRITING;
                return;
            }
            state_ = State.ERROR;
            Qvam.Loader.SetError(error);
        }
    }

    static readonly Dictionary<string, BannerTex> dic_ = [];

    /// <summary>
    /// Names come from the server: one that would leave the banner folder is refused with an empty picture.
    /// </summary>
    public static BannerTex LoadAsync(string file, string commit_id)
    {
        if (dic_.TryGetValue(file, out var banner))
        {
            // The picture in memory stays for this scene; the next one fetches the new version.
            if (BannerManager.PathOf(file) != null) BannerManager.Update(file, commit_id);
            return banner;
        }
        // Entered before the name is checked, so asking again for a refused name returns the same
        // empty picture without another log entry.
        banner = dic_[file] = new();
        if (BannerManager.PathOf(file) == null)
        {
            Engine.Log.Error("a banner has an impossible name");
            banner.InitEmpty();
            return banner;
        }
        BannerManager.Update(file, commit_id);
        _ = new Request(banner, file);
        return banner;
    }

    public static void Clear(string file) => dic_.Remove(file);

    internal static void ChangeScene() => dic_.Clear();
}
