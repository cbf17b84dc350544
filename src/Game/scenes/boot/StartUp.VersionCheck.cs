using Engine;
using Network;
using Popup;

public static partial class StartUp
{
    /// <summary>Asks where the servers are and whether this version may play.</summary>
    public sealed class VersionCheck : Step
    {
        enum State
        {
            GET_PROJECT_URL,
            CHECK_VERSION,
            PACKAGE,
            MAINTENANCE,
            END,
            NONE,
        }

        State state_;
        OneWindow win_;

        /// <summary>The check has ended at a maintenance notice.</summary>
        public bool IsMaintenance { get; private set; }

        /// <summary>To be done once more.</summary>
        public void Init()
        {
            Active = true;
            IsMaintenance = false;
            state_ = State.GET_PROJECT_URL;
        }

        public override void Update()
        {
            switch (state_)
            {
                case State.GET_PROJECT_URL when ServerSetting.ServerEnv != ServerSetting.ServerEnvironment.PRODUCTION:
                    state_ = State.CHECK_VERSION;
                    break;
                case State.GET_PROJECT_URL when Network.System.Ready:
                    var where = new ApiGetProjectUrl();
                    Ask(where, () => Locate(where.Result));
                    break;
                case State.CHECK_VERSION when Network.System.Ready:
                    var version = new ApiCheckVersion();
                    Ask(version, () => Compare(version.Result));
                    break;
                case State.PACKAGE when win_.Done:
                    // It never ends: this version cannot play.
                    GameUtil.OpenPage(Id.USER_TEXT.SHARE_URL);
                    state_ = State.NONE;
                    break;
                case State.MAINTENANCE when win_.Done:
                    GameUtil.OpenPage(Id.USER_TEXT.OFFICIAL_URL);
                    IsMaintenance = true;
                    state_ = State.END;
                    break;
                case State.END:
                    Active = false;
                    state_ = State.NONE;
                    break;
            }
        }

        void Ask(Api request, Action onEnd)
        {
            state_ = State.NONE;
            WebUtility.Connect(request, _ => onEnd());
        }

        void Locate(ApiGetProjectUrl.ResultData servers)
        {
            if (servers.result != 0)
            {
                CloseFor(null);
                return;
            }
            ServerSetting.ProjectManagerSet(servers.api_url, servers.web_url, servers.resource_url);
            state_ = State.CHECK_VERSION;
        }

        void Compare(ApiCheckVersion.ResultData current)
        {
            Qv.Define.RES_VERSION = current.resver;
            if (current.pkgver != Qv.Define.VERSION)
            {
                win_ = new OkWindow(UserText.START_UP_PACKAGE);
                state_ = State.PACKAGE;
            }
            else if (current.check != 0) CloseFor(current.maintenance_msg);
            else
            {
                ServerSetting.MasterData = current.master_version;
                state_ = State.END;
            }
        }

        void CloseFor(string? reason)
        {
            win_ = new OneWindow(
                string.IsNullOrEmpty(reason) ? UserText.START_UP_MAINTENANCE : reason,
                UserText.Get(Id.USER_TEXT.OFFICIAL_URL_BTN));
            state_ = State.MAINTENANCE;
        }
    }
}
