using System.Numerics;
using QvUtil;
using Row = AeId.ResultCharaExp;

public sealed partial class DialogResult
{
    /// <summary>
    /// One character of the result: its figure, and a gauge that fills from the old experience to that of the reply.
    /// </summary>
    public sealed class CharaExp
    {
        const float LeaderScale = 2.4f;

        readonly CharaData chara_;
        readonly Qv.AePlayer ae_, popup_;
        readonly AeLayerGauge gauge_;
        readonly SpineObject figure_;
        readonly bool is_leader_;

        public CharaExp(Network.Api.CommonCharaResultData record, Qv.AePlayer ae, Qv.AePlayer popup, bool leader)
        {
            ae_ = ae;
            popup_ = popup;
            is_leader_ = leader;
            chara_ = UserData.Chara[record.uid];
            figure_ = SpinePool.Get<SpineObject>(chara_.BoardPrefab);

            ae.UpdatePos();
            ae[Row.SpineExpBar] = gauge_ = new(ae[Row.SpineExpBar])
            {
                Rate = MasterData.ExpChara.GetPer(chara_.Lv, chara_.Exp),
            };
            ae[Row.LVText].String = MasterData.TextSystem[Id.SYSTEM_TEXT.COMMON_LV];
            ShowLevel(chara_.Lv);

            var within_level = chara_.Exp - MasterData.ExpChara[chara_.Lv].exp;
            Adder = new(record.exp - chara_.Exp, within_level, Span(chara_.Lv), ExpPerFrame)
            {
                DispUpdate = () => gauge_.Rate = Filling(Adder!),
                OnGaugeFull = LevelUp,
            };
        }

        public GaugeAdder Adder { get; }

        public bool Ready => figure_.Ready;

        static int Cap => MasterData.Constants[Id.CONSTANTS.CHARA_LEVEL_MAX];

        /// <summary>Puts the figure into its place once it is loaded.</summary>
        public void Init()
        {
            var scale = chara_.Mst.result_spine_scale * (is_leader_ ? LeaderScale : 1);
            figure_.Trans.LocalPosition = new(ae_[Row.SpineExpFrame].Centre(), 0);
            figure_.Trans.LocalScale = new(new Vector2(scale), 1);
            SpineCamera.Instance.Set(figure_.GameObj!, Qv.Layer.MAIN2_SPINE);
            figure_.AddAnimation("IDLE", true);
        }

        /// <summary>The figure comes with the rest of the screen.</summary>
        public void Disp()
        {
            ae_.Disp();
            if (figure_.Alpha != Qv.Presence.Strength) figure_.Alpha = Qv.Presence.Strength;
        }

        public void Delete() => SpinePool.Release(figure_);

        static int Span(int level) => MasterData.ExpChara.GetNextExp(level) - MasterData.ExpChara[level].exp;

        void LevelUp(int levels)
        {
            PlayLevelUpSound();
            popup_.Play(AeId.ResultLevelUp.In, AeId.ResultLevelUp.Loop);
            ShowLevel(chara_.Lv + levels);
            Adder.GaugeLength = Span(chara_.Lv + levels);
        }

        void ShowLevel(int level)
        {
            ae_[Row.LVNum].String = ae_[Row.LVUpNum].String = ae_[Row.LVMaxNum].String = "";
            var layer = level >= Cap ? Row.LVMaxNum : level > chara_.Lv ? Row.LVUpNum : Row.LVNum;
            ae_[layer].Number = Math.Min(level, Cap);
        }
    }
}
