using Kind = Id.CHALLENGE_ACTION_TYPES;

public sealed partial class ScrollChallengeList
{
    /// <summary>One row: a held challenge, and what the player can do with it at the moment of its making.</summary>
    public sealed class RecodeData
    {
        /// <summary>In the order of the list.</summary>
        public enum eStatus
        {
            ReportEnabled,

            /// <summary>Not reached, and there is a place to go for it.</summary>
            Challenge,
            ReportDisabled,
            DeliveryEnabled,
            DeliveryDisabled,
            Completed,
        }

        const string NoJump = "None";

        public RecodeData(ChallengeData challenge)
        {
            Challenge = challenge;
            if (challenge.Fin)
            {
                Status = eStatus.Completed;
                Count = MD.goal;
            }
            else if (challenge.IsDelivery)
            {
                var stack = challenge.Stack;
                Count = stack?.Quantity ?? 0;
                if (stack != null) Uids.Add(stack.Value.Uid);
                Status = stack != null && Count >= MD.goal ? eStatus.DeliveryEnabled : eStatus.DeliveryDisabled;
            }
            else
            {
                Count = challenge.Count;
                if (Count >= MD.goal) Status = eStatus.ReportEnabled;
                else Status = MD.function_value == NoJump ? eStatus.ReportDisabled : eStatus.Challenge;
            }
        }

        public eStatus Status { get; }

        public ChallengeData Challenge { get; }

        public MasterChallenges.Items MD => Challenge.Mst;

        /// <summary>The progress; for a delivery the quantity held.</summary>
        public int Count { get; }

        /// <summary>The stack that a delivery takes from, when it is held.</summary>
        public List<long> Uids { get; } = [];

        /// <summary>The name of the goods to deliver.</summary>
        public string GoodsName => MD.action_type switch
        {
            Kind.SUPPLY_MATERIAL => MasterData.Material[MD.param_1].name,
            Kind.SUPPLY_ARMS => MasterData.Arms[MD.param_1].name,
            Kind.SUPPLY_SAKE => MasterData.Sake[MD.param_1].name,
            _ => "",
        };

        /// <summary>Lowers the stack by what the server has taken.</summary>
        public void TakeGoods()
        {
            switch (MD.action_type)
            {
                case Kind.SUPPLY_MATERIAL: UserData.Material[Uids[0]].Reduce(MD.goal); break;
                case Kind.SUPPLY_ARMS: UserData.Arms[Uids[0]].Quantity -= MD.goal; break;
                case Kind.SUPPLY_SAKE: UserData.Sake[Uids[0]].Reduce(MD.goal); break;
            }
        }
    }
}
