using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Challenges;

/// <summary>The result of a challenge level: the outcome, the reward or the hint, and buttons to continue. The rewards were granted before.</summary>
public sealed class ChallengeModeOverView : FadingView, IViewWith<ChallengeModeOverViewData>
{
    const float Aside = 330, ButtonsY = -440, WordsX = 160, WordsWidth = 640;

    readonly BattleStage _boards;
    readonly Node _stage = new() { Fill = true };
    readonly Panel _panel = new("") { Place = new(0, -56), Size = new(1040, 590) };
    readonly ChallengeBoard _board = new(260) { Place = new(-340, -14) };
    readonly Label _title = new(Theme.Type.Title) { Place = new(0, 400), Wraps = false };
    readonly Label txtQuest = new(Theme.Type.Strong with { Size = 32 }) { Wraps = false };
    readonly Label _note = new(Theme.Type.Body with { Size = 28 }) { Size = new(WordsWidth, 120), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 28) };
    readonly Seal questStatusImage = new(26);
    readonly RewardCell rewardContainer = new(140) { Place = new(WordsX, -20) };
    readonly TextButton retrylBtn, nextLevelBtn, _lockedNext, _return;
    ConfigChallangeLevelRecord _record = new();

    public ChallengeModeOverView(BattleStage boards) : base(darkness: 1)
    {
        _boards = boards;
        var front = new Node { Place = new(Aside, 0) };
        Add(_stage, front);
        front.Add(_title, _panel.With(_board, rewardContainer, _note));
        _panel.Add(new Row { Place = new(WordsX, 130), Align = Anchor.Centre, Spacing = Space.Medium }.With(questStatusImage, txtQuest));
        front.Add(retrylBtn = Way("retry", isCall: true, MaterialIconKind.Restart, OnClickRepeat));
        front.Add(nextLevelBtn = Way("next_level", isCall: true, null, OnClickNextLevel));
        front.Add(_lockedNext = Way("next_level", isCall: false, MaterialIconKind.Lock, OnClickNextLevel));
        front.Add(_return = Way("back", isCall: false, null, OnClickReturn));
        _lockedNext.Dye = Colour.Plum;
    }

    static GameplayChallengeMode Mode => (GameplayChallengeMode)BaseGameplayMode.instance!;

    public void OnSetup(ChallengeModeOverViewData param)
    {
        bool isWin = param.IsWon, isNextLocked = param.NextState == ChallengeLevelState.RequireClassUnlock;
        _record = param.Level;
        AudioController.instance.PlayResult(isWin);
        _title.Text = Texts.CampaignMode(isWin ? "result_won" : "result_lost");
        _title.Style = Theme.Type.Outcome(isWin);
        _panel.Title = _record.Title;
        txtQuest.Text = param.Mission;
        questStatusImage.Kind = isWin ? SealKind.Done : SealKind.Failed;
        _stage.DestroyChildren();
        _stage.Add(new ResultScene()).Show(_boards.Scenery, DataAPIController.GetEquippedSkinId(_record.idPlayerCharacter), isWin);
        _board.Show(DataChallengeModeAPI.GetChallenge(DataChallengeModeAPI.ChallengeOfLevel(_record.id)) ?? Mode.challengeData);
        rewardContainer.Init(_record.reward);
        (rewardContainer.On, rewardContainer.IsDark) = (isWin, !param.IsFirst);
        _note.Text = isWin ? Texts.CampaignMode(param.IsFirst ? "challenge_reward" : "challenge_reward_taken") : _record.Hint;
        _note.Place = new(WordsX, isWin ? -150 : -10);
        retrylBtn.On = !isWin;
        nextLevelBtn.On = param.HasNext && !isNextLocked;
        _lockedNext.On = param.HasNext && isNextLocked;
        _return.Place = new(isWin && !param.HasNext ? 0 : -200, ButtonsY);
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
            PopupController.instance.ShowPopup(new CommonPopupParam("notice", _record.ClassRequirement,
                new ButtonData("confirm", ButtonType.Tier1, OnClickReturn))
            { isRawContent = true });
        }
    }

    static TextButton Way(string caption, bool isCall, MaterialIconKind? icon, Action clicked) =>
        new(Texts.General(caption), isCall, icon) { Size = new(360, 96), Place = new(200, ButtonsY), Clicked = clicked };
}
