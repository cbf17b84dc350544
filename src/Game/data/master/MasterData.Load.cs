using System.Collections;
using Engine;
using Popup;

// How the client gets the tables: fetched anew at every start. Whatever fails shows a window and is tried again.
public static partial class MasterData
{
    static Qvam.WebReader? reader_;
    static Routine? loading_;

    /// <summary>Makes empty tables and begins to fetch the file; ask <see cref="Ready"/>.</summary>
    public static void Init()
    {
        Stop();
        Ready = false;
        MakeTables(true);
        loading_ = Qv.Sys.Instance.StartRoutine(Load());
    }

    /// <summary>Drops all tables, also while they load.</summary>
    public static void OnDestroy()
    {
        Stop();
        foreach (var table in tables_) table.Destroy();
        MakeTables(false);
    }

    static void Stop()
    {
        if (loading_ != null) Qv.Sys.Instance?.StopRoutine(loading_);
        loading_ = null;
        Close();
    }

    static IEnumerator Load()
    {
        while (true)
        {
            byte[]? file;
            while ((file = Fetch()) == null) yield return null;

            MasterDatas? datas = null;
            var local = ServerSetting.ResourceEnv == ServerSetting.ResourceEnvironment.LOCAL;
            var job = new Qv.Job(() => datas = local ? RecordJson.Read<MasterDatas>(file) : Unpack(file));
            yield return job;
            if (TryFill(datas, job.Error)) yield break;

            var window = new OneWindow(UserText.WEB_NORMAL_ERROR_TEXT, UserText.WEB_NORMAL_ERROR_BTN);
            while (!window.Done) yield return null;
        }
    }

    /// <summary>
    /// The file once it is there. A failure goes to the asset manager, whose window asks the player to try again.
    /// </summary>
    static byte[]? Fetch()
    {
        if (reader_ == null)
        {
            if (!Qvam.Loader.Error) reader_ = new(ServerSetting.MasterDataUrl + MASTER_DATA_FILE);
            return null;
        }
        if (!reader_.Done) return null;
        var file = reader_.Bytes;
        var error = reader_.Error;
        Close();
        if (error == null) return file;
        Qvam.Loader.SetError(error);
        return null;
    }

    static void Close()
    {
        reader_?.Close();
        reader_ = null;
    }

    static bool TryFill(MasterDatas? datas, string? error)
    {
        try
        {
            if (error == null) Fill(datas!);
        }
#pragma warning disable CA1031 // Whatever is wrong with the file, the player can fetch it again.
        catch (Exception failure)
#pragma warning restore CA1031
        {
            error = failure.Message;
        }
        if (error != null) Log.Error($"master data: {error}");
        return error == null;
    }
}
