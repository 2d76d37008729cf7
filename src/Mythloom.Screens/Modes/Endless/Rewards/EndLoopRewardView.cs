/*
 * Leads the player through the end of a won loop: first the panel with two rewards, then the
 * first-clear panel if there is such a reward, and finally Finish on the rewards. The state of the
 * claims lives in EndLoopRewards, so the view can be left for the summon and set up again without
 * a parameter. OnLeave and OnShowFirstClearReward are the steps between the stages.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>The rewards from which the player chooses.</summary>
public sealed record EndLoopRewardParam(EndLoopRewards Rewards) : ViewParam<EndLoopRewardParam>(ViewIndex.EndLoopRewardView);

/// <summary>Offers the two rewards of a won loop, then the first-clear reward.</summary>
public sealed class EndLoopRewardView : FadingView, IViewWith<EndLoopRewardParam>
{
    readonly TwoRewardsPanel btnContainer;
    readonly FirstClearPanel _firstClear;
    /// <summary>
    /// Set by the setup with a parameter, which must come first, because the one without a
    /// parameter reuses it.
    /// </summary>
    EndLoopRewards _rewards = null!;
    List<Item> _firstClearRewards = [];

    public EndLoopRewardView() : base(darkness: .62f) => Add(btnContainer = new(OnLeave), _firstClear = new(OnShowFirstClearReward));

    public void OnSetup(EndLoopRewardParam param)
    {
        _rewards = param.Rewards;
        AudioController.instance.PlayResult(isWon: true);
        OnSetup();
    }

    /// <summary>Shows what is left of the same rewards.</summary>
    public override void OnSetup()
    {
        IngameUIController.instance.ShowHeader();
        btnContainer.Show(_rewards, Texts.Adventure("endloop_title"), Texts.Adventure("endloop_leave"));
        _firstClear.On = false;
        // The two rewards were already left, so the view goes on with the first clear. The empty
        // list makes its button finish without showing rewards again.
        if (_rewards.HasLeft) ShowFirstClear([]);
    }

    public override void OnShowView(Action? callBack)
    {
        btnContainer.SlideIn(new(0, -50));
        base.OnShowView(() =>
        {
            callBack?.Invoke();
            // Waits for the fade, then leaves if nothing is open, as when the player returns from
            // the summon with both rewards claimed.
            btnContainer.LeaveIfEmpty();
        });
    }

    public void OnLeave()
    {
        // Keeps Leave from running twice, since LeaveIfEmpty also gets here when setup has already
        // moved on to the first clear.
        if (_rewards.HasLeft) return;

        if (_rewards.Leave() is { } firstClear) ShowFirstClear(firstClear);
        else _rewards.Finish();
    }

    /// <summary>Ends at once for a run that was resumed after this reward had been granted.</summary>
    public void OnShowFirstClearReward()
    {
        // Blocks a second click, which could call Finish twice.
        _firstClear.Interactable = false;
        if (_firstClearRewards.Count == 0) _rewards.Finish();
        else IServicePresenter.Current.ShowRewards(_firstClearRewards, [], _rewards.Finish);
    }

    void ShowFirstClear(List<Item> rewards)
    {
        (_firstClearRewards, btnContainer.On) = (rewards, false);
        _firstClear.Show(WorldInformation.instance!.IdCharacter, _rewards.Difficulty, rewards);
    }
}
