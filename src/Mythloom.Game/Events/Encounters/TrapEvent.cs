using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A die says whether the hero gets away with a reward, or bleeds. In the story nobody gets away, and a high die bleeds twice.</summary>
public sealed class TrapEvent : Encounter
{
    const int EscapeStreak = 9;

    static readonly Int2 StoryRange = new(1, 3);

    public override StageEventType Type => StageEventType.Trap;

    protected override string Opening => IsStory ? "Story" : base.Opening;

    protected override string Stakes => IsStory ? Texts.Dialogue("trap_story_stakes", SplitRange.y) : Texts.Dialogue("trap_stakes", SplitRange.y + 1);

    protected override CurrencyType DefaultCurrency => CurrencyType.Diamonds;

    Int2 SplitRange => IsStory ? StoryRange : Settings.configTrapEvent!.punishmentRange;

    bool IsInRange => Saved.rollingValue >= SplitRange.x && Saved.rollingValue <= SplitRange.y;

    int Curses => IsInRange ? 1 : IsStory ? 2 : 0;

    public override void OnPerform(int index, Vector2 pos) => Roll();

    public override void OnEndCallback()
    {
        if (Curses > 0)
        {
            EndCursed(ConfigCardData.BleedID, Curses);
            return;
        }
        ChangeMoney(RewardSetting.currencyType, RewardSetting.GetAmount());
        End();
    }

    protected override void Prepare(StageEventDataPlayer record, object?[] data) => record.rollingValue = Die();

    protected override void QuoteValues()
    {
        QuoteCurrency();
        Quote("trap-reward", RewardSetting.GetAmount());
        Quote("trap-lose-reward", Curses);
        Quote("trap-most-pips", SplitRange.y);
        Quote("trap-least-pips", SplitRange.y + 1);
    }

    protected override void GoOn(string place)
    {
        if (place == EventDiceRoller.Rolling) Roll();
        else Say(place, place == Opening ? Roll : null);
    }

    void Roll() => ShowDie(() =>
    {
        CountStreak(EscapeStreak, !IsInRange);
        Say(IsStory ? IsInRange ? "StoryLow" : "StoryHigh" : IsInRange ? "Lose" : "Win");
    });
}
