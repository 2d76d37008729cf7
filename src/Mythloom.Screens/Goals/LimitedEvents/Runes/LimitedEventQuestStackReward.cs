using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using State = Mythloom.Game.Save.EventGodQuestStackData.State;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>The reward for claiming all quests of the selected rune, with the progress or the unlock condition. Arrows select the other runes.</summary>
sealed class LimitedEventQuestStackReward : Panel
{
    const float TextLeft = 196, TextWidth = 404;

    readonly RuneStyle _style;
    readonly Label _name = new(Theme.Type.Carved(34)) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -42), Wraps = false };
    readonly Label _about = new(Theme.Type.Body)
    {
        Anchor = Anchor.TopLeft, Place = new(TextLeft, -74), Size = new(TextWidth, 58), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 22),
    };

    readonly Bar _progress = new(Colour.Flame) { Anchor = Anchor.BottomLeft, Place = new(TextLeft, 42), Size = new(TextWidth, 32) };
    readonly Row _rewards = new() { Anchor = Anchor.BottomLeft, Pivot = Anchor.Centre, Place = new(108, 86), Spacing = Space.Small };
    readonly List<ClaimableCell> rewardElement = [];
    readonly TextButton goClaimBtn;
    readonly RoundButton goBtnMovePrevious, goBtnMoveNext;
    readonly Action _claim;
    int _index, _last;

    /// <param name="claim">Called when the player claims the reward.</param>
    /// <param name="pick">Called with the rune selected by an arrow.</param>
    public LimitedEventQuestStackReward(RuneStyle style, Action claim, Action<int> pick)
    {
        _style = style;
        _claim = claim;
        Size = new(640, 220);
        goClaimBtn = new("", isCall: true, MaterialIconKind.Gift)
        {
            Name = "Claim the rune", Anchor = Anchor.BottomLeft, Place = new(TextLeft, 46), Size = new(TextWidth, 80), Clicked = claim,
        };
        goBtnMovePrevious = Arrow("Previous rune", MaterialIconKind.ChevronLeft, -1, () => pick(style.HasEndArrows ? 0 : _index - 1));
        goBtnMoveNext = Arrow("Next rune", MaterialIconKind.ChevronRight, 1, () => pick(style.HasEndArrows ? _last : _index + 1));
        Add(_name, _about, _progress, _rewards, goClaimBtn, goBtnMovePrevious, goBtnMoveNext);
    }

    public void OnSetup(NorseEventAPI running, int index)
    {
        (_index, _last) = (index, running.Runes.RuneCount - 1);
        var row = LimitedEventAPI.GetConfigEvent(running.EventID)!.ConfigEventGodQuestPool!.Records[index];
        var stack = running.Runes.GetStack(index);
        bool isOpen = running.IsRuneQuestUnlock(index), isWaiting = stack.state == State.WAIT_TO_CLAIM_REWARD, isFinished = stack.state == State.FINISHED;
        // For a locked rune, shows the progress of the previous rune that unlocks it.
        int claimed = (isOpen ? stack : running.Runes.GetStack(row.previousIndex)).questClaimed.Count(static flag => flag);
        int goal = isOpen ? stack.questClaimed.Length : row.questCompleteToUnlock;
        (_name.Text, goClaimBtn.Caption.Text) = (_style.NameOf(index), Texts.General("claim_btn"));
        _about.Text = isOpen
            ? Texts.General(isFinished ? "event_stack_done" : index == 0 ? "event_stack_open_today" : "event_stack_open")
            : Texts.General("event_quest_unlock_condition", Tinted.Text(goal, Colour.Gold), Tinted.Text(_style.NameOf(row.previousIndex), Colour.Gold));
        (_progress.Value, _progress.Text) = ((float)claimed / Math.Max(1, goal), $"{claimed}/{goal}");
        goClaimBtn.On = isWaiting;
        _progress.On = !isWaiting;
        _about.On = !isWaiting;
        goBtnMovePrevious.On = index > 0;
        goBtnMoveNext.On = index < _last;
        _rewards.Scale = new(Math.Min(1, 1.4f / row.rewardItems.Count));
        foreach (var (i, cell) in rewardElement.Use(row.rewardItems.Count, () => _rewards.Add(new ClaimableCell(112))))
            cell.Init(row.rewardItems[i], isWaiting, isFinished, _claim);
    }

    static RoundButton Arrow(string name, MaterialIconKind sign, int side, Action clicked) =>
        new(sign, 22) { Name = name, Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(side * 268, -44), Clicked = clicked };
}
