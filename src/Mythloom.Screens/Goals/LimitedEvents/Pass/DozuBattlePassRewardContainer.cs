using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>The rewards of a pass on a ribbon: a bead for each level of the table and each loop level reached, and one more.</summary>
sealed class DozuBattlePassRewardContainer : RewardTrack
{
    static readonly string[] LoopTexts = ["free_pass_loop_reward", "premium_pass_loop_reward", "deluxe_pass_loop_reward"];

    EventPassTable? _table;

    /// <param name="claim">Runs a claim on the event and shows what came of it.</param>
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
            PopupController.instance.ShowPopup(PopupIndex.ProbabilityPopup, null, ProbabilityPopupParam.InfoItem(reward));
    }
}
