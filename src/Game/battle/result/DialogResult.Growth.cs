using Network;
using QvUtil;
using Layers = AeId.ResultLast;

// The gauges of the result: the player's, and a row for each character of the team.
public sealed partial class DialogResult
{
    public const int CHARA_DISP_MAX = 19;

    const int ExpPerFrame = 4;

    /// <summary>
    /// Tracks for sound effects. Several level-ups at once sound like one, and don't cut off the sound of the gauges.
    /// </summary>
    const int LevelUpTrack = 0, GaugeTrack = 1;

    /// <summary>How far above its place a level-up shows: over the heads, and over the player's medal.</summary>
    const float LeaderPopupRise = 190, MemberPopupRise = 40, RankPopupRise = 50;

    static readonly Qv.ColorEx RisenRank = new(0x00FF60FF), HighestRank = new(0xFF0000FF);

    /// <summary>The leader's place, then those of the members.</summary>
    static readonly int[] CHARA_EXP = [.. Enumerable.Range(0, CHARA_DISP_MAX)
        .Select(row => Layers.ResultCharaExp00 - row)];

    readonly Qv.AePlayer[] row_players_ = new Qv.AePlayer[CHARA_DISP_MAX];
    readonly Qv.AePlayer[] row_popups_ = new Qv.AePlayer[CHARA_DISP_MAX];
    readonly List<CharaExp> rows_ = [];
    readonly List<GaugeAdder> adders_ = [];
    Qv.AePlayer rank_popup_;
    Sound.Player? exp_sound_;

    static void PlayLevelUpSound() => Sound.Se.Play(LevelUpTrack, Id.PkgSe.SE015_sys_level_up);

    /// <summary>At the highest level the gauge is always full.</summary>
    static float Filling(GaugeAdder adder) => adder.GaugeLength == 0 ? 1 : adder.Rate;

    static int RankSpan(int rank) => MasterData.ExpUser.GetNextExp(rank) - MasterData.ExpUser[rank].exp;

    void LoadGrowth()
    {
        rank_popup_ = Own(Id.Ae.ResultLevelUp);
        for (var i = 0; i < CHARA_DISP_MAX; i++)
        {
            row_players_[i] = Own(Id.Ae.ResultCharaExp);
            row_popups_[i] = Own(Id.Ae.ResultLevelUp);
        }
    }

    void ShowPlayer()
    {
        var rank = UserData.Player.Lv;
        var exp = UserData.Player.Exp;
        ae_[Layers.UserExNum].Number = receive_.add_exp?.user ?? 0;
        ae_[Layers.UserExBarNum].Number = MasterData.ExpUser.GetNextExp(rank) - exp;
        ShowRank(rank);
        rank_popup_.PlaceAt(ae_[Layers.UserRank], rise: RankPopupRise);

        var gauge = new AeLayerGauge(ae_[Layers.ExpBar]) { Rate = MasterData.ExpUser.GetPer(rank, exp) };
        ae_[Layers.ExpBar] = gauge;
        var adder = new GaugeAdder(
            receive_.user_exp - exp, exp - MasterData.ExpUser[rank].exp, RankSpan(rank), ExpPerFrame);
        adder.DispUpdate = () =>
        {
            ae_[Layers.UserExBarNum].Number = adder.RestNum;
            gauge.Rate = Filling(adder);
        };
        adder.OnGaugeFull = ranks =>
        {
            PlayLevelUpSound();
            rank_popup_.PlayOnce();
            ShowRank(rank + ranks);
            adder.GaugeLength = RankSpan(rank + ranks);
        };
        adders_.Add(adder);
    }

    void ShowRank(int rank)
    {
        var highest = MasterData.Constants[Id.CONSTANTS.USER_LEVEL_MAX];
        ae_[Layers.UserRankNum].Number = Math.Min(rank, highest);
        ae_[Layers.UserRankNum].Color = rank >= highest ? HighestRank
            : rank > UserData.Player.Lv ? RisenRank
            : Qv.ColorEx.White;
    }

    /// <summary>Shows a row for each member that has a record in the reply.</summary>
    void ShowTeam(DeckData deck, Api.CommonCharaResultData[] records)
    {
        ae_[Layers.CharaExNum].Number = receive_.add_exp?.chara ?? 0;
        foreach (var (i, uid) in deck.CharaUIDs.Prepend(deck.LeaderUID).Take(CHARA_DISP_MAX).Index())
        {
            if (Array.Find(records, record => record.uid == uid) is not { } record) continue;
            row_players_[i].PlaceAt(ae_[CHARA_EXP[i]]);
            row_players_[i].Play();
            row_popups_[i].PlaceAt(ae_[CHARA_EXP[i]], rise: i == 0 ? LeaderPopupRise : MemberPopupRise);
            var row = new CharaExp(record, row_players_[i], row_popups_[i], leader: i == 0);
            rows_.Add(row);
            adders_.Add(row.Adder);
        }
    }

    void StartGauges()
    {
        foreach (var row in rows_) row.Init();
        exp_sound_ = Sound.Se.Play(GaugeTrack, Id.PkgSe.SE014_sys_exp_up, loop: true);
    }

    /// <summary>
    /// Moves the gauges. Returns true once all have reached their ends; a tap brings them there at once.
    /// </summary>
    bool UpdateGauges()
    {
        foreach (var adder in adders_) adder.UpdateMain();
        if (!GameUtil.DisplayTap && !adders_.TrueForAll(static adder => adder.Done)) return false;
        foreach (var adder in adders_) adder.Skip();
        StopGaugeSound();
        return true;
    }

    void StopGaugeSound()
    {
        exp_sound_?.Stop(0);
        exp_sound_ = null;
    }

    void DispGrowth()
    {
        foreach (var row in rows_) row.Disp();
        foreach (var popup in row_popups_) popup.Disp();
        rank_popup_.Disp();
    }
}
