using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Challenges;

/// <summary>The end of a challenge level: the outcome, the reward or the hint again, and the ways on. The mode has paid everything before.</summary>
public sealed class ChallengeModeOverView : FadingView
{
    const float Aside = 250, ButtonsY = -330;

    readonly ChallengeBoard _board = new(360) { Place = new(-480, 0) };
    readonly Label _title = new(Theme.Type.Title) { Place = new(0, 290), Wraps = false };
    readonly Label _level = new(Theme.Type.Carved(46)) { Place = new(0, 130), Wraps = false };
    readonly Label txtQuest = new(Theme.Type.Strong with { Size = 32 }) { Wraps = false };
    readonly Label _note = new(Theme.Type.Body with { Size = 28, Colour = Colour.Muted }) { Size = new(760, 90), Align = Anchor.Centre };
    readonly Seal questStatusImage = new(26);
    readonly RewardCell rewardContainer = new(128) { Place = new(0, -90) };
    readonly TextButton retrylBtn, nextLevelBtn, _lockedNext, _return;
    ConfigChallangeLevelRecord _record = new();

    public ChallengeModeOverView() : base(darkness: .9f)
    {
        Add(_board);
        var front = Add(new Node { Place = new(Aside, 0) });
        front.Add(_title, _level, new Row { Place = new(0, 56), Align = Anchor.Centre, Spacing = Space.Medium }.With(questStatusImage, txtQuest));
        front.Add(rewardContainer, _note);
        front.Add(retrylBtn = Way("retry", isCall: true, MaterialIconKind.Restart, OnClickRepeat));
        front.Add(nextLevelBtn = Way("next_level", isCall: true, null, OnClickNextLevel));
        front.Add(_lockedNext = Way("next_level", isCall: false, MaterialIconKind.Lock, OnClickNextLevel));
        front.Add(_return = Way("back", isCall: false, null, OnClickReturn));
        _lockedNext.Dye = Colour.Plum;
    }

    static GameplayChallengeMode Mode => (GameplayChallengeMode)BaseGameplayMode.instance!;

    /// <param name="param">
    /// Whether it was won, the mission, whether a level follows, and the level; after a win also the next level's state and whether it was the first clear.
    /// </param>
    public override void OnSetup(params object[] param)
    {
        (bool isWin, bool hasNext, _record) = ((bool)param[0], (bool)param[2], (ConfigChallangeLevelRecord)param[3]);
        bool isNextLocked = param is [_, _, _, _, ChallengeLevelState.RequireClassUnlock, ..], isFirst = param is [_, _, _, _, _, true];
        AudioController.instance.PlayMusicTrack(isWin ? "victory" : "defeat");
        _title.Text = Texts.CampaignMode(isWin ? "result_won" : "result_lost");
        _title.Style = Theme.Type.Outcome(isWin);
        (_level.Text, txtQuest.Text, questStatusImage.Kind) = (_record.Title, param[1] as string ?? "", isWin ? SealKind.Done : SealKind.Failed);
        _board.Show(DataChallengeModeAPI.GetChallenge(DataChallengeModeAPI.ChallengeOfLevel(_record.id)) ?? Mode.challengeData);
        rewardContainer.Init(_record.reward);
        (rewardContainer.On, rewardContainer.IsDark) = (isWin, !isFirst);
        _note.Text = isWin ? Texts.CampaignMode(isFirst ? "challenge_reward" : "challenge_reward_taken") : _record.Hint;
        _note.Place = new(0, isWin ? -196 : -100);
        (retrylBtn.On, nextLevelBtn.On, _lockedNext.On) = (!isWin, hasNext && !isNextLocked, hasNext && isNextLocked);
        _return.Place = new(isWin && !hasNext ? 0 : -200, ButtonsY);
    }

    public override void OnBack()
    {
        if (Interactable) OnClickReturn();
    }

    public void OnClickRepeat() => Mode.OnExitToMainMenu();

    public void OnClickReturn() => Mode.OnReturnToMain();

    public void OnClickNextLevel()
    {
        if (!_lockedNext.On) Mode.OnClickNextLevels();
        else
        {
            PopupController.instance.ShowPopup(PopupIndex.CommonPopup, null,
                new CommonPopupParam("notice", _record.ClassRequirement, new ButtonData("confirm", ButtonType.Tier1, OnClickReturn)) { isRawContent = true });
        }
    }

    static TextButton Way(string caption, bool isCall, MaterialIconKind? icon, Action clicked) =>
        new(Texts.General(caption), isCall, icon) { Size = new(360, 96), Place = new(200, ButtonsY), Clicked = clicked };
}
