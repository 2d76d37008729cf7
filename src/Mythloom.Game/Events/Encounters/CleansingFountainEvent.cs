using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>Two dice decide how many curses are removed from the deck. Alternatively, the hero takes a gem together with a curse.</summary>
public class CleansingFountainEvent : Encounter
{
    const int Wash = 1, DoubleSix = 12;

    public override StageEventType Type => StageEventType.CleansingFountain;

    /// <summary>The story version only offers to remove curses.</summary>
    protected override string Opening => IsStory ? "Story" : base.Opening;

    protected override string Stakes => Texts.Dialogue("fountain_stakes");

    public override void OnPerform(int index, Vector2 pos)
    {
        if (index == Wash)
        {
            Roll();
            return;
        }
        var gem = RewardController.instance!.GetRewardWithRarityCondition(1, ItemRarity.Epic);
        DataAPIController.SetData(gem.id, DataPath.GEM_ID_INSIDE_FOUNTAIN_STAGE_EVENT_DATA_PLAYER);
        QuoteValues();
    }

    public override void OnEndCallback()
    {
        int gem = Saved.gemDropInsideFountain;
        if (gem < 1)
        {
            End();
            return;
        }
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, gem, 1);
        Ui.AddConsumableItem(Pointer.Place, $"attachment_gem_{gem:00}");
        EndWithCurses(ConfigCardData.ManaBurnID);
    }

    protected override string OutcomeOf(Int2 dice)
    {
        int pips = dice.x + dice.y, curses = DataAdventureAPI.Deck().Count(CardInHandData.IsCursedCard);
        return Texts.Dialogue("roll_removes_curses", pips == DoubleSix ? curses : Math.Min(pips, curses));
    }

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup) => record.doubleDiceValue = new(Die(), Die());

    /// <summary>The event doesn't need the record's field for a single die, so it stores the number of removed curses.</summary>
    protected override void QuoteValues() => Quote("cleansing-amount", Saved.gemDropInsideFountain is > 0 and var gem
        ? Texts.Compose($"<link=\"gem_{gem:D2}\">{Texts.Adventure(LocalizeUtility.GetGemNameEntryTableById(gem))}</link>")
        : Saved.rollingValue);

    protected override void GoOn(string place)
    {
        if (place == EventDiceRoller.Rolling) Roll();
        else Say(place);
    }

    protected void Roll() => EventDiceRoller.StartEventDiceRoller(DiceRollingType.D6_2, Saved.doubleDiceValue, FinishRollDice, Stakes, OutcomeOf);

    protected virtual void FinishRollDice(List<Int2> results)
    {
        int pips = results[^1].x + results[^1].y;
        int washed = RemoveCurses(pips == DoubleSix ? int.MaxValue : pips);
        Say(washed == 0 ? "Clean" : pips == DoubleSix ? "ClearAll" : "ClearBySum");
    }

    /// <summary>Removes random curses from the deck. Stores and returns their number.</summary>
    protected static int RemoveCurses(int most)
    {
        var curses = DataAdventureAPI.Deck().FindAll(CardInHandData.IsCursedCard);
        int washed = Math.Min(most, curses.Count);
        for (int i = 0; i < washed; i++)
        {
            var curse = UtilitiesFunction.GetRandomElementOfList(curses)!;
            curses.Remove(curse);
            DataAdventureAPI.RemoveCardToAdventureDeck(curse);
        }
        DataAdventureAPI.ChangeTaskDataRun(washed, TaskType.RemoveCursedCardIn1Run);
        QuestnAchievementController.instance.Add(TaskType.RemoveCursedCard, washed, true);
        QuestnAchievementController.instance.Register(KeyEvent.CursesWashedOff, washed);
        DataAPIController.SetData(washed, DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER);
        return washed;
    }
}
