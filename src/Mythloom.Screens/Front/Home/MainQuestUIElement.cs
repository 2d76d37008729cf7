/*
 * Shows one quest on a card that slides along the left edge between three positions: open, folded
 * and away. Setup takes a quest and parks the card off screen, ShowProgress fills it in, and
 * OnShow slides it to the open or folded position. A successful claim clears the quest, slides the
 * card away and then repeats Setup and OnShow with the next one. Slide first stops the card's
 * current movement, so the latest request decides where it ends.
 */
using System.Globalization;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Services;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Home;

/// <summary>The main quest at the left edge, with a button that opens the matching screen or claims the reward. When collapsed, only a tab remains.</summary>
public sealed class MainQuestUIElement : Node
{
    /// <summary>
    /// Horizontal positions, with 0 for the open card. Folded leaves 820 - 750 = 70 of the width
    /// visible; Away is -920, which is 100 beyond hidden.
    /// </summary>
    const float CardWidth = 820, Folded = -750, Away = -100 - CardWidth;

    const double Sliding = .3;

    readonly Node questObjectContainer = new() { Fill = true };
    readonly RewardCell rewardElement = new(94, .25f) { Anchor = Anchor.Left, Place = new(26, 0) };
    readonly Label txtDes = new(Theme.Type.Body)
    {
        Anchor = Anchor.TopLeft, Place = new(142, -14), Size = new(400, 60), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 24),
    };
    readonly Bar questProgressSlider = new(Colour.Flame) { Anchor = Anchor.BottomLeft, Place = new(142, 20), Size = new(398, 28) };
    readonly TextButton _go, _claim;
    readonly DarkButton _shut;
    readonly RoundButton _fold;
    readonly NewsMark notiObject = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-10, -10) };
    /// <summary>
    /// Null when there is no quest, and also from a claim until the next Setup; Slide relies on the
    /// latter.
    /// </summary>
    EventQuest? _quest;
    /// <summary>
    /// Kept from quest to quest, so a folded card stays folded until it is opened or a completed
    /// quest arrives.
    /// </summary>
    bool _isExpanding = true;

    public MainQuestUIElement()
    {
        Name = "MainQuest";
        Size = new(CardWidth, 128);
        Catches = true;
        // Extends beyond the screen edge, so that no gap appears when the animation overshoots.
        Add(new Surface(static size => new PanelFace(size)) { SizeOffset = new(120, 0), Place = new(-60, 0) }, questObjectContainer);
        questObjectContainer.Add(rewardElement, txtDes, questProgressSlider);
        questObjectContainer.Add(_go = Button(MaterialIconKind.ArrowRightBold), _claim = Button(MaterialIconKind.Gift));
        _claim.Dye = Colour.Deed;
        questObjectContainer.Add(_shut = new("", MaterialIconKind.Lock) { Anchor = Anchor.Left, Place = _go.Place, Size = _go.Size, Clicked = OnClickBtn });
        Add(_fold = new RoundButton(MaterialIconKind.ChevronLeft, 24)
        {
            Name = "Fold", Anchor = Anchor.Right, Place = new(-16, 0), Clicked = OnClickCollapseOrCollapse, TakesDoubleClickAsOne = true,
        });
        Add(notiObject);

        TextButton Button(MaterialIconKind icon) =>
            new("", icon: icon) { Anchor = Anchor.Left, Place = new(560, 2), Size = new(178, 64), Clicked = OnClickBtn };
    }

    /// <summary>Shows the quest, starting off screen; null switches the element off.</summary>
    public void Setup(EventQuest? quest)
    {
        // A slide still running would move the card away from the position set below.
        Tweens.Kill(this);
        _quest = quest;
        On = quest != null;
        Place = new(Away, Place.Y);
        if (quest == null) return;
        // A completed quest opens a folded card to bring the claim button into view; an unfinished
        // one leaves the choice alone.
        _isExpanding |= quest.IsCompleted();
        ShowFold(0);
        ShowProgress();
    }

    /// <summary>Updates the progress without moving the element.</summary>
    public void ShowProgress()
    {
        if (_quest is not { } quest) return;
        // Shut only if the link has a gate and that gate is closed. Without a gate the pattern
        // does not match null, and the normal button is shown.
        bool isDone = quest.IsCompleted(), isShut = Gates.Of(quest.ConfigEvent.gotoViewData) is { IsOpen: false };
        txtDes.Text = quest.GetLocalizeDes();
        // Progress is capped before conversion: 7 of 5 goes in as 5, and a completed quest always
        // goes in as full.
        var (progress, goal) = QuestUltility.ToUIProgress(quest.task.TaskType, isDone ? quest.Goal : Math.Min(quest.Progress, quest.Goal), quest.Goal);
        (questProgressSlider.Value, questProgressSlider.Text) = (progress / goal, string.Create(CultureInfo.InvariantCulture, $"{progress}/{goal}"));
        // Exactly one of the three buttons is on. Completion wins over a closed gate, so a reward
        // can be claimed even if the quest's screen is locked.
        _claim.On = isDone;
        notiObject.On = isDone;
        _go.On = !isDone && !isShut;
        _shut.On = !isDone && isShut;
        _claim.Caption.Text = Texts.General("claim_btn");
        _go.Caption.Text = Texts.General("goto_btn");
        _shut.Caption.Text = Texts.General("goto_btn");
        rewardElement.On = quest.Rewards.Count > 0;
        if (rewardElement.On) rewardElement.Init(quest.Rewards[0]);
    }

    public void OnShow() => Slide(_isExpanding ? 0 : Folded, Eases.OutCubic);

    public void OnHide() => Slide(Away, Eases.InCubic);

    public void OnClickCollapseOrCollapse()
    {
        // Flipped first, because both calls below read the new state.
        _isExpanding = !_isExpanding;
        ShowFold(Sliding);
        Slide(_isExpanding ? 0 : Folded, Eases.OutBack);
    }

    /// <summary>Claims a completed quest, or opens the screen for an unfinished one.</summary>
    public void OnClickBtn()
    {
        if (_quest is not { } quest) return;
        // The claim is tried on each click, and its failure is what marks the quest as unfinished.
        // The locked button comes here too and follows the same link.
        if (!MainQuestAPI.TryClaimReward(quest.Index, out _))
        {
            if (quest.ConfigEvent.gotoViewData is { } link) GotoViewUltility.Follow(link);
            return;
        }
        // Cleared before the slide, so that further clicks do nothing while the card leaves.
        _quest = null;
        Slide(Away, Eases.InBack).OnCompleted(() =>
        {
            Setup(MainQuestAPI.GetCurrentQuest());
            OnShow();
        });
    }

    void ShowFold(double seconds)
    {
        (_fold.Icon, questObjectContainer.Blocks) = (_isExpanding ? MaterialIconKind.ChevronLeft : MaterialIconKind.ChevronRight, _isExpanding);
        // Folded content is transparent and must not take clicks. The fold button and the dot lie
        // outside this container and stay usable and visible.
        Tweens.Kill(questObjectContainer);
        questObjectContainer.TweenAlpha(_isExpanding ? 1 : 0, seconds).OnRealTime();
    }

    Tween Slide(float to, Ease ease)
    {
        // An element that is sliding out with its claimed quest finishes that first.
        if (_quest == null) Tweens.Complete(this);
        // Completing the claim slide can start a new one through OnShow, so this comes second and
        // leaves only the tween created below.
        Tweens.Kill(this);
        return this.TweenPlaceX(to, Sliding).Ease(ease).OnRealTime();
    }
}
