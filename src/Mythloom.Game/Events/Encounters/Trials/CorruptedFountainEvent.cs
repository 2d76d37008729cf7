using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>A guarded fountain: flee with a cursed relic, fight for the clean fountain, or roll for a double that removes every curse.</summary>
public sealed class CorruptedFountainEvent : CleansingFountainEvent
{
    const int Attack = 1, Gamble = 2;
    const string BeforeBattle = "Fight", Fled = "Flee", CursedToAdd = "i_corrupted_fountain_cursed";

    public override StageEventType Type => StageEventType.CorruptedCleansingFountain;

    protected override string Stakes => Texts.Dialogue("foul_stakes");

    public override void OnPerform(int index, Vector2 pos) => GoOn(index switch { Gamble => EventDiceRoller.Rolling, Attack => BeforeBattle, _ => Fled });

    protected override string OutcomeOf(Int2 dice) => dice.x == dice.y
        ? Texts.Dialogue("roll_removes_curses", DataAdventureAPI.Deck().Count(CardInHandData.IsCursedCard))
        : Texts.Dialogue("roll_adds_curses", dice.x + dice.y);

    protected override void GoOn(string place)
    {
        if (place == BeforeBattle) Say(place, () => FightElite(GameConfig.instance.config.corruptedFoutainMonsterID));
        else if (place == Fled) Say(place, () => EndWithRelic(CursedToAdd, ConfigController.ConfigWorldItem.GetItems(CursedToAdd)!.maxStack));
        else base.GoOn(place);
    }

    protected override void FinishRollDice(List<Int2> results)
    {
        var dice = results[^1];
        if (dice.x == dice.y)
        {
            RemoveCurses(int.MaxValue);
            Say("Double");
            return;
        }
        var curses = ConfigController.ConfigCardData.GetCardByCodition(static card => CardInHandData.IsCursedCard(new CardInHandData(card.id)));
        Store(record => record.rollingValue = dice.x + dice.y);
        AddCurses(Enumerable.Range(0, dice.x + dice.y).Select(_ => UtilitiesFunction.GetRandomElementOfList(curses)!.id));
        Say("Fouled");
    }

    protected override EventBattle CreateBattle() => new(BecomeClean) { ReportsDefeated = false };

    /// <summary>Continues as the normal fountain, with the same dice.</summary>
    void BecomeClean()
    {
        Store(record => (record.eventType, record.currentDialogue) = (StageEventType.CleansingFountain, Opening));
        EventBattle.Leave(static () => StageEventController.instance.EnterEvent(StageEventType.CleansingFountain));
    }
}
