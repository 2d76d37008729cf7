/*
 * Shows one quest of an achievement chain as a plaque. The constructor builds and places the child
 * nodes once, and OnSetup then writes the whole state of the given quest into them, so one plaque
 * can be set up again for a different quest. The quest's state (open, claimable or claimed)
 * decides which of the go, lock and claim buttons or the closing label shows. The click handlers
 * read the quest that the last OnSetup stored.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Tasks;

/// <summary>A chain of achievements: a seal, a star for each step, and the goal and reward of the current step.</summary>
public sealed class AchievementItemControl : Node
{
    public static readonly Vector2 PlaqueSize = new(274, 336);

    const float SealSide = 136, Inside = 242;

    readonly Surface _seal = new(static size => new WaxSealFace(size, default, 0)) { Anchor = Anchor.Top, Size = new(SealSide) };
    readonly Tag _points = new("", 18, MaterialIconKind.TrophyVariant) { Anchor = Anchor.Top, Pivot = Anchor.Left, Place = new(46, -108) };
    readonly StarRow _steps = new(10) { Anchor = Anchor.Top, Place = new(0, -146) };
    readonly Label _text = new(Theme.Type.Strong)
    {
        Anchor = Anchor.Top, Place = new(0, -170), Size = new(Inside + Space.Large, 60), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 22),
    };
    readonly Bar _bar = new(Colour.Flame) { Anchor = Anchor.Top, Place = new(0, -234), Size = new(Inside, 24) };
    readonly RewardCell _reward = new(62, .32f) { Anchor = Anchor.BottomLeft, Place = new(Space.Large, Space.Small) };
    readonly Label _done = new(Theme.Type.Label) { Anchor = Anchor.Bottom, Place = new(0, Space.Wide), Wraps = false };
    readonly TextButton _go, _claim;

    /// <summary>Replaces the button that leads to the quest while its mode is locked.</summary>
    readonly DarkButton _locked = new("", MaterialIconKind.Lock);
    /// <summary>
    /// Null until the first OnSetup. The click handlers use it without a check, so a plaque must be
    /// set up before it can be clicked.
    /// </summary>
    AchievementQuest _quest = null!;

    public AchievementItemControl()
    {
        Size = PlaqueSize;
        // Creates _go and _claim inside the argument list, so the lines below, which read or
        // change these buttons, have to stay after this call.
        Add(_seal, _points, _steps, _text, _bar, _reward, _done, _go = MakeButton(OnClickGoto), _claim = MakeButton(OnClaim, isHarmless: true), _locked);
        (_claim.Dye, _claim.TakesDoubleClickAsOne) = (Colour.Deed, true);
        // Copies the layout of _go so that the lock covers the same spot. OnSetup turns on at most
        // one of the two.
        _locked.Anchor = _go.Anchor;
        _locked.Place = _go.Place;
        _locked.Size = _go.Size;
        _locked.Clicked = OnClickGoto;
    }

    static QuestnAchievementController Hub => QuestnAchievementController.instance;

    public void OnSetup(AchievementQuest quest)
    {
        (_quest, Name) = (quest, $"Quest {quest.Data.id}");
        var state = QuestRows.StateOf(quest, Hub.HasAchievementQuestClaimed(quest.Data.id));
        // Finds the chain by searching for the quest's id in all records. First throws if no chain
        // contains it.
        var chain = ConfigController.ConfigAchievement.Records.First(chain => chain.achivementQuestsId.Contains(quest.Data.id)).achivementQuestsId;
        // The index counts the steps before this one, and the step itself is added once it is no
        // longer open. For the second of four quests that gives 1 while open (a share of .25) and
        // 2 once claimable (.5).
        int struck = chain.IndexOf(quest.Data.id) + (state == QuestRowState.Open ? 0 : 1);
        _seal.Show(size => new WaxSealFace(size, quest.task.TaskType, (float)struck / chain.Count, IsLit: state == QuestRowState.Claimable));
        _steps.Show(struck, chain.Count);

        // The first quest text only asks whether something was done, so the goal is 1.
        float goal = quest.Record.localizeKeys == 0 ? 1 : quest.task.GoalValue;
        // Caps an open quest at its goal so that the bar can't overrun. Any other state shows a
        // full bar, because a quest may count as completed while its task's progress is still
        // below the goal.
        float progress = state == QuestRowState.Open ? Math.Min(quest.task.Progress, goal) : goal;
        _text.Text = quest.Describe();
        _bar.Value = progress / goal;
        _bar.Text = $"{progress}/{goal}";
        _go.Caption.Text = Texts.General("goto_btn");
        _claim.Caption.Text = Texts.General("claim_btn");
        _done.Text = Texts.General("achievement_chain_done");
        // An open quest shows either the go button or the lock, depending on whether its target is
        // reachable. Claimable and claimed quests show neither.
        _go.On = state == QuestRowState.Open && QuestRows.IsReachable(quest.Record.gotoViewData);
        _locked.On = state == QuestRowState.Open && !_go.On;
        _claim.On = state == QuestRowState.Claimable;
        _done.On = state == QuestRowState.Claimed;
        (_points.On, _points.Text) = (!_done.On, $"+{quest.PointReward}");
        _reward.On = !_done.On && quest.Record.rewardItems.Count > 0;
        // Only the first reward item gets a cell; the count check above keeps this index valid.
        if (_reward.On) _reward.Init(quest.Record.rewardItems[0]);
    }

    /// <param name="clicked">What a click does.</param>
    /// <param name="isHarmless">Whether it may be clicked at once after the plaques were sorted anew.</param>
    static TextButton MakeButton(Action clicked, bool isHarmless = false) =>
        new("") { Anchor = Anchor.BottomRight, Place = new(-Space.Large, 14), Size = new(168, 54), Clicked = clicked, IsHarmless = isHarmless };

    void OnClaim() => Hub.ClaimAchievementQuestReward(_quest.Data.id, new(_claim.ScreenPlace, 0));

    void OnClickGoto()
    {
        // A quest without a link ignores the click.
        if (_quest.Record.gotoViewData is { } link) QuestRows.Follow(link, PopupIndex.AchievementPopup);
    }
}
