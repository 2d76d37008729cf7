using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A die decides whether the hero gets a reward or Bleeds. The story version gives no reward, and a high roll two Bleeds.</summary>
public sealed class TrapEvent : Encounter
{
    static readonly Int2 StoryRange = new(1, 3);

    public override StageEventType Type => StageEventType.Trap;

    protected override string Opening => IsStory ? "Story" : base.Opening;

    protected override string Stakes => Option.Stakes;

    protected override CurrencyType DefaultCurrency => CurrencyType.Diamonds;

    static Int2 PunishmentRange => Settings.configTrapEvent!.punishmentRange;

    static TrapEventOption DefaultOption => new(PunishmentRange, Texts.Dialogue("trap_stakes", PunishmentRange.y + 1), ("Lose", 1), ("Win", 0));

    static TrapEventOption StoryOption => new(StoryRange, Texts.Dialogue("trap_story_stakes", StoryRange.y), ("StoryLow", 1), ("StoryHigh", 2));

    TrapEventOption Option => IsStory ? StoryOption : DefaultOption;

    int Curses => Option.OutcomeOf(Saved.rollingValue).Curses;

    public override void OnPerform(int index, Vector2 pos) => Roll();

    public override void OnEndCallback()
    {
        if (Curses > 0)
        {
            EndWithCurses(ConfigCardData.BleedID, Curses);
            return;
        }
        ChangeMoney(RewardSetting.currencyType, RewardSetting.GetAmount());
        End();
    }

    protected override string OutcomeOf(Int2 dice)
    {
        int curses = Option.OutcomeOf(dice.x).Curses;
        return IsStory ? Texts.Dialogue("roll_adds_curses", curses) : Texts.Dialogue(curses == 0 ? "trap_across" : "trap_fallen");
    }

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup) => record.rollingValue = Die();

    protected override void QuoteValues()
    {
        QuoteCurrency();
        Quote("trap-reward", RewardSetting.GetAmount());
        Quote("trap-lose-reward", Curses);
        Quote("trap-most-pips", Option.splitRange.y);
        Quote("trap-least-pips", Option.splitRange.y + 1);
    }

    protected override void GoOn(string place)
    {
        if (place == EventDiceRoller.Rolling) Roll();
        else Say(place, place == Opening ? Roll : null);
    }

    void Roll() => ShowDie(() =>
    {
        CountStreak(KeyEvent.TrapStreak, Curses == 0);
        Say(Option.OutcomeOf(Saved.rollingValue).Dialogue);
    });
}
