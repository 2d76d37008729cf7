using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Challenges;

/// <summary>A level of a challenge: enemy, mission, provided hero and reward. The selected level can be started.</summary>
public sealed class ChallengeLevelSelectionElement : Button
{
    const float Foot = 330, Below = 100, TextWidth = 380;
    const double Interval = .05, Rising = .3, Fading = .2;

    static readonly Vector2 CardSize = new(424, 790);

    readonly Node containerRect;
    readonly Surface bgImage;
    readonly Tag txtLevel = new(size: 26) { Anchor = Anchor.Top, Pivot = Anchor.Centre };
    readonly EqualLabel _title;
    readonly Label txtName = Line(Theme.Type.Note with { Colour = Colour.Lamp }, 240), txtLevelQuest = Line(Theme.Type.Strong with { Size = 26 }, 208);
    readonly Label _heroName = Line(Theme.Type.Note, 48, -100), _rewardCaption = Line(Theme.Type.Note, 48, 100);
    readonly Portrait iconHeroPlay = new(46) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(-100, 120) };
    readonly Seal _state = new(40) { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-62, -62) };
    readonly TextButton selectButton;
    SelectChallengeLevelView parent = null!;
    ChallengeLevelData challengeLevelData = new();
    bool isPreviewed;

    public ChallengeLevelSelectionElement()
    {
        Size = CardSize;
        Clicked = OnSelectForPreview;
        HoverSound = "hover";
        Add(containerRect = new Node { Fill = true });
        var body = containerRect.Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body) { scaleAmount = 1.02f };
        _title = new(Theme.Type.Carved(40))
        {
            Neighbours = () => this.Row().Select(static level => level._title),
            Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 286), Size = new(TextWidth, 60), Align = Anchor.Centre, Wraps = false,
        };
        body.Add(bgImage = new Surface(_ => Face()) { On = false }, txtLevel, _title, txtName, txtLevelQuest, iconHeroPlay, _heroName, _rewardCaption, _state);
        body.Add(Reward = new RewardCell(92) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(100, 120), Passed = OnSelectForPreview });
        containerRect.Add(selectButton = new TextButton(Texts.CampaignMode("challenge_play"), isCall: true)
        {
            Name = "Play level", Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, -26), Size = new(300, 88), Clicked = OnSelect, On = false,
        });
    }

    public RewardCell Reward { get; }

    ConfigChallangeLevelRecord Record => ConfigController.ConfigChallengeLevel.GetRecordByKeySearch(challengeLevelData.levelID)!;

    bool IsLocked => challengeLevelData.state is ChallengeLevelState.Locked or ChallengeLevelState.RequireClassUnlock;

    /// <param name="level">Counted from 0.</param>
    public void Init(ChallengeLevelData levelData, SelectChallengeLevelView parent, int level, int amount)
    {
        challengeLevelData = levelData;
        this.parent = parent;
        Name = $"Level {level + 1}";
        var record = Record;
        (txtLevel.Text, _title.Text) = (Texts.General("level_short", level + 1), record.Title);
        (txtName.Text, txtLevelQuest.Text) = (record.MissionType, ChallengeMission.Goal(record));
        iconHeroPlay.Picture = ResourceLoader.instance.GetIconCharacter(record.idPlayerCharacter);
        _heroName.Text = Texts.Character($"character_name_{record.idPlayerCharacter:00}");
        SetReward(record.reward);
        SetState(levelData.state);
        OnDeselected();
        OnShow(amount < 3 ? 0 : Math.Abs(level - amount / 2) * Interval);
    }

    public void SetState(ChallengeLevelState state)
    {
        bool isFinished = state == ChallengeLevelState.Finished;
        _state.On = state != ChallengeLevelState.Unlocked;
        _state.Kind = isFinished ? SealKind.Done : SealKind.Locked;
        Reward.IsDark = isFinished;
        _rewardCaption.Text = Texts.CampaignMode(isFinished ? "challenge_reward_taken" : "challenge_reward");
    }

    public void SetReward(Item item) => Reward.Init(item);

    public void OnShow(double delay)
    {
        Tweens.Kill(containerRect);
        containerRect.Alpha = 0;
        containerRect.Place = new(0, -Below);
        Blocks = false;
        containerRect.TweenAlpha(1, Fading).Delay(delay);
        containerRect.TweenPlaceY(0, Rising).Delay(delay).OnCompleted(() => Blocks = true);
    }

    public void OnSelectForPreview()
    {
        if (IsLocked) Refuse();
        if (isPreviewed) return;
        parent.OnClickOn(this);
        SetPreviewed(true);
    }

    public void OnDeselected() => SetPreviewed(false);

    public void OnSelect()
    {
        if (IsLocked) Refuse();
        else parent.OnSelectLevel(challengeLevelData);
    }

    static Label Line(TextStyle style, float height, float x = 0) => new(style)
    {
        Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(x, height), Size = new(x == 0 ? TextWidth : TextWidth / 2, style.Size * 1.5f),
        Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, style.Size),
    };

    void Refuse()
    {
        AudioController.SPlayAudioCue("locked");
        FlashNoti.ShowPopup(challengeLevelData.state == ChallengeLevelState.Locked ? Texts.General("challenge_level_locked") : Record.ClassRequirement);
    }

    void SetPreviewed(bool value)
    {
        (isPreviewed, selectButton.On) = (value, value && challengeLevelData.state != ChallengeLevelState.Locked);
        bgImage.Show(_ => Face());
        bgImage.On = true;
    }

    LightBoxFace Face()
    {
        bool isLit = isPreviewed && !IsLocked;
        return new(CardSize, new MapArt(CardSize, Record.Scenery, Record.EnemyFigure, Foot), isLit ? Metals.Gold : Metals.Copper, isLit, IsLocked);
    }
}
