using System.Threading.Tasks;
using Network;
using ChallengeState = Network.DebugApiChangeChallenge.ChallengeState;

namespace PlayHost;

/// <summary>
/// Gives an account goods and progress by debug requests. Quantities are set, not added. The master tables are loaded.
/// </summary>
public sealed class AccountSetup
{
    /// <summary>Logs in, unless it is given a session.</summary>
    public AccountSetup(string address, string hash, string? session = null)
    {
        Player = new(address) { Hash = hash, Session = session ?? "" };
        if (session == null) Task.Run(Player.LogIn).GetAwaiter().GetResult();
    }

    /// <summary>Sends any other request: <c>Player.Get&lt;ApiX.ResultData&gt;(new ApiX.SendData { … })</c>.</summary>
    public Player Player { get; }

    /// <summary>The uid of the character, card, dish, arms or building made last.</summary>
    public long LastUid { get; private set; }

    /// <summary>The test wants to meet the stories that wait; otherwise the host completes them.</summary>
    public bool KeepsStories { get; private set; }

    /// <summary>Makes an account and returns its secret id.</summary>
    public static string Create(string address, string name) =>
        new Player(address).Get<ApiCreate.ResultData>(new ApiCreate.SendData { name = name, birthday = "" }).hash;

    /// <summary>For a new account whose test is not about the tutorial.</summary>
    public static void SkipTutorial(string address, string hash) =>
        Task.Run(new Player(address) { Hash = hash }.SkipTutorial).GetAwaiter().GetResult();

    public AccountSetup TutorialFlags(params Id.TUTORIAL_FLAGS[] flags)
    {
        foreach (var flag in flags)
            Send<ApiTutorialComplete.ResultData>(new ApiTutorialComplete.SendData { tutorial_flag_id = (int)flag });
        return this;
    }

    public AccountSetup Credit(int credit) =>
        Send<DebugApiChangeCredit.ResultData>(new DebugApiChangeCredit.SendData { credit = credit });

    public AccountSetup Currency(int free, int pay = 0) =>
        Send<DebugApiChangeCurrency.ResultData>(new DebugApiChangeCurrency.SendData { free = free, pay = pay });

    public AccountSetup Stamina(int stamina) =>
        Send<DebugApiChangeStamina.ResultData>(new DebugApiChangeStamina.SendData { stamina = stamina });

    public AccountSetup Rank(int rank) =>
        Send<DebugApiChangeUserRank.ResultData>(new DebugApiChangeUserRank.SendData { rank = rank });

    public AccountSetup Item(int id, int quantity) =>
        Send<DebugApiItemChange.ResultData>(new DebugApiItemChange.SendData { item_id = id, quantity = quantity });

    public AccountSetup Item(Id.CONSTANTS id, int quantity) => Item(MasterData.Constants[id], quantity);

    public AccountSetup Material(int id, int quantity) =>
        Send<DebugApiMaterialChange.ResultData>(
            new DebugApiMaterialChange.SendData { material_id = id, quantity = quantity });

    public AccountSetup Sake(int id, int quantity) =>
        Send<DebugApiSakeChange.ResultData>(new DebugApiSakeChange.SendData { sake_id = id, quantity = quantity });

    public AccountSetup Arms(int id, int quantity) =>
        Made(Player.Get<DebugApiArmChange.ResultData>(
            new DebugApiArmChange.SendData { arms_id = id, quantity = quantity }).arm.uid);

    public AccountSetup AllItems(int quantity) =>
        Send<DebugApiAllItemChange.ResultData>(new DebugApiAllItemChange.SendData { quantity = quantity });

    public AccountSetup AllMaterials(int quantity) =>
        Send<DebugApiAllMaterialChange.ResultData>(new DebugApiAllMaterialChange.SendData { quantity = quantity });

    public AccountSetup AllSakes(int quantity) =>
        Send<DebugApiAllSakeChange.ResultData>(new DebugApiAllSakeChange.SendData { quantity = quantity });

    public AccountSetup AllArms(int quantity) =>
        Send<DebugApiAllArmChange.ResultData>(new DebugApiAllArmChange.SendData { quantity = quantity });

    public AccountSetup AllCharas() => Send<DebugApiAllCharaCreate.ResultData>(new DebugApiAllCharaCreate.SendData());

    public AccountSetup AllCards() => Send<DebugApiAllCardCreate.ResultData>(new DebugApiAllCardCreate.SendData());

    public AccountSetup AllFoods() => Send<DebugApiAllFoodCreate.ResultData>(new DebugApiAllFoodCreate.SendData());

    /// <summary>One more character.</summary>
    public AccountSetup Chara(int id, int level = 1, int rank = 1, int rarity = 1)
    {
        Made(Player.Get<DebugApiCharaCreate.ResultData>(
            new DebugApiCharaCreate.SendData { chara_id = id, rarity = rarity }).chara.uid);
        return Raise(LastUid, level, rank);
    }

    /// <summary>Sets level and rank of every character held so far.</summary>
    public AccountSetup RaiseCharas(int level, int rank = 1)
    {
        foreach (var chara in Charas()) Raise(chara.uid, level, rank);
        return this;
    }

    /// <summary>The characters as the server has them now.</summary>
    public Api.CommonCharaResultData[] Charas() =>
        Player.Get<ApiUserCharaList.ResultData>(new ApiUserCharaList.SendData()).charas;

    /// <summary>One more card.</summary>
    public AccountSetup Card(int id) =>
        Made(Player.Get<DebugApiCardCreate.ResultData>(new DebugApiCardCreate.SendData { card_id = id }).card.uid);

    /// <summary>One more dish.</summary>
    public AccountSetup Food(int id, int level = 1)
    {
        Made(Player.Get<DebugApiFoodCreate.ResultData>(new DebugApiFoodCreate.SendData { food_id = id }).food.uid);
        return Send<DebugApiChangeFoodLv.ResultData>(
            new DebugApiChangeFoodLv.SendData { food_uid = LastUid, level = level });
    }

    /// <summary>Every quest on the way to this one counts as cleared.</summary>
    public AccountSetup OpenQuest(int id) =>
        Send<DebugApiOpenQuest.ResultData>(new DebugApiOpenQuest.SendData { quest_id = id });

    /// <summary>Wins a quest with the ordinary requests of a battle, which uses up its plays and its stamina.</summary>
    public AccountSetup Win(int quest, int times = 1)
    {
        var deck = Player.Get<ApiUserDeckList.ResultData>(new ApiUserDeckList.SendData()).decks[0].uid;
        for (var i = 0; i < times; i++)
        {
            var log = Player.Get<ApiBattleStart.ResultData>(
                new ApiBattleStart.SendData { deck_uid = deck, quest_id = quest }).log_id;
            Send<ApiBattleFinish.ResultData>(new ApiBattleFinish.SendData
            {
                log_id = log,
                battle_result = ApiBattleFinish.BattleResult.WIN,
            });
            Send<ApiBattleGetReward.ResultData>(new ApiBattleGetReward.SendData { log_id = log });
        }
        return this;
    }

    public AccountSetup OpenBuilding() =>
        Made(Player.Get<DebugApiOpenBuilding.ResultData>(new DebugApiOpenBuilding.SendData()).building.uid);

    /// <summary>Completes every game flag, so that no area is celebrated and no review is asked for.</summary>
    public AccountSetup AllFlags()
    {
        foreach (var flag in MasterData.Flag.Keys)
            Send<ApiFlagComplete.ResultData>(new ApiFlagComplete.SendData { flag_id = flag });
        return this;
    }

    public AccountSetup Challenge(int id, ChallengeState state, int count = 0) =>
        Send<DebugApiChangeChallenge.ResultData>(new DebugApiChangeChallenge.SendData
        {
            challenge_id = id,
            state = state,
            count = count,
        });

    public AccountSetup KeepStories()
    {
        KeepsStories = true;
        return this;
    }

    /// <summary>
    /// Completes the stories that wait, but for the named ones. The currency stays as it was, without their rewards.
    /// </summary>
    public AccountSetup CompleteStories(params int[] except)
    {
        var waiting = Player.Get<ApiAdvList.ResultData>(new ApiAdvList.SendData()).adv_ids.Except(except).ToList();
        if (waiting.Count == 0) return this;

        var before = Task.Run(Player.LogIn).GetAwaiter().GetResult().currency;
        foreach (var id in waiting) Send<ApiAdvComplete.ResultData>(new ApiAdvComplete.SendData { adv_id = id });
        return Currency(before!.free, before.pay);
    }

    /// <summary>Sends a request that must succeed.</summary>
    public AccountSetup Send<TResult>(object sent) where TResult : Api.ResultBodyBase
    {
        Player.Get<TResult>(sent);
        return this;
    }

    AccountSetup Raise(long uid, int level, int rank) =>
        Send<DebugApiChangeCharaLv.ResultData>(new DebugApiChangeCharaLv.SendData { chara_uid = uid, level = level })
            .Send<DebugApiChangeCharaRank.ResultData>(
                new DebugApiChangeCharaRank.SendData { chara_uid = uid, rank = rank });

    AccountSetup Made(long uid)
    {
        LastUid = uid;
        return this;
    }
}
