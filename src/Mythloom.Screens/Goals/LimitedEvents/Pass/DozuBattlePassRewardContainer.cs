using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>The rewards of a pass, with a step for each level in the table and each repeatable level reached, plus the next one.</summary>
sealed class DozuBattlePassRewardContainer : RewardTrack
{
    static readonly string[] LoopTexts = ["free_pass_loop_reward", "premium_pass_loop_reward", "deluxe_pass_loop_reward"];

    EventPassTable? _table;

    /// <param name="claim">Carries out a claim and shows its result.</param>
    public DozuBattlePassRewardContainer(Action<Func<NorseEventAPI, bool>> claim)
    {
        Claim = (index, lane) => claim(running =>
            running.TryGetBattlePassReward(index, (RewardPassType)lane) || running.TryGetBattlePassLoopReward(index, (RewardPassType)lane));
        Explain = ShowRewardInfo;
    }

    public void Show(BattlePassHandler pass, bool keepPlace)
    {
        var table = _table = pass.Table;
        TrackStep[] steps = [.. Enumerable.Range(0, Math.Max(pass.PassLevel, table.Count) + 1).Select(StepOf)];
        if (keepPlace) Refresh(steps, pass.Exp);
        else Show(steps, pass.Exp);

        TrackStep StepOf(int index) => new(table.GetTargetEXP(index + 1),
            [.. table.Tracks.Select(track => new TrackReward(table.RewardOf(index, track), pass.GetPassState(index, track) == RewardPassState.Claimed))])
        {
            Caption = $"{index + 1}", Heading = index == table.Count ? Texts.General("pass_loop_heading", table.ExpPerLoopLevel) : null,
        };
    }

    void ShowRewardInfo(int index, int lane)
    {
        var reward = _table!.RewardOf(index, (RewardPassType)lane);
        if (index >= _table.Count) FlashNoti.OnShow(LoopTexts[lane]);
        else if (ProbabilityAPI.IsShowProbability(reward))
            PopupController.instance.ShowPopup(ProbabilityPopupParam.InfoItem(reward));
    }
}
