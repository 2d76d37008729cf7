using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>Two dice reveal the events of as many coming stages, but a double brings curses. Refusing gives Holy Water.</summary>
public sealed class HiddenSpringEvent : Encounter
{
    const int Look = 1, Curses = 2;
    const string BeforeRoll = "Look", Refused = "Flasks";

    static readonly Int2 ReceiveCard = new(6001, 0), DefaultStages = new(1, 30);
    static readonly Item RewardRefuseItem = Item.Consumable(UsableConsumableItemType.HolyWater, 2);

    int _stagesLeft;

    public override StageEventType Type => StageEventType.HiddenSpring;

    protected override string Stakes => Texts.Dialogue("spring_stakes");

    static int Revealed => DataAPIController.GetData<int>(DataPath.STAGE_EVENT_HIDDEN_SPRING_ATTEMPT);

    public override void SetData(EventEntry entry) => _stagesLeft = Math.Max(0, entry.StagesLeft ?? DefaultStages.y - DefaultStages.x);

    public override void OnPerform(int index, Vector2 pos) => GoOn(index == Look ? BeforeRoll : Refused);

    protected override string OutcomeOf(Int2 dice) => dice.x == dice.y
        ? Texts.Dialogue("roll_adds_curses", Curses)
        : Texts.Dialogue("spring_reveals", SightAfter(dice));

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup) => record.doubleDiceValue = new(Die(), Die());

    protected override void QuoteValues()
    {
        Quote("spring-sight", Revealed);
        QuoteItem((UsableConsumableItemType)RewardRefuseItem.id, RewardRefuseItem.amount);
    }

    protected override void GoOn(string place)
    {
        if (place == EventDiceRoller.Rolling) Roll();
        else Say(place, place switch { BeforeRoll => Roll, Refused => () => EndWithGift(RewardRefuseItem), _ => null });
    }

    void Roll() => EventDiceRoller.StartEventDiceRoller(DiceRollingType.D6_2, Saved.doubleDiceValue, results => ApplyRoll(results[^1]), Stakes, OutcomeOf);

    int SightAfter(Int2 dice) => Math.Min(_stagesLeft, Revealed + dice.x + dice.y);

    void ApplyRoll(Int2 dice)
    {
        if (dice.x == dice.y) AddCurses(Enumerable.Repeat(ReceiveCard, Curses));
        else DataAPIController.SetData(SightAfter(dice), DataPath.STAGE_EVENT_HIDDEN_SPRING_ATTEMPT);
        Say(dice.x == dice.y ? "Double" : GameManager.CurrentGameMode == GameMode.Dungeon ? "Clouds" : "Sight");
    }
}
