using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>Offers cards for the deck. A single card is added without asking.</summary>
sealed class InsertCardToDeck(int maxSelectableCardCount, int[] cards, string triggerDialogue) : IWorldAction
{
    public void Do(Action callback) => WorldActionSteps.ShowDialogue(triggerDialogue, Execute(callback));

    Action Execute(Action callback) => () =>
    {
        List<CardInHandData> selectableCard = [.. cards.Select(card => new CardInHandData(new Int2(card, 0)))];
        if (selectableCard.Count == 1) WorldActionSteps.AddCards(selectableCard, callback);
        else IRunView.Current.PickCards(selectableCard, maxSelectableCardCount, picked => WorldActionSteps.AddCards(picked, callback));
    };
}

/// <summary>Teaches a skill. If all slots are taken, the player may replace one.</summary>
sealed class AddAdditionalSkill(int idAddtionalSkill) : IWorldAction
{
    public void Do(Action callback)
    {
        if (DataAdventureAPI.IsAnySkillSlotAvailable(out int slot))
        {
            DataAdventureAPI.SwapSkill(slot, idAddtionalSkill);
            callback();
            return;
        }
        IRunView.Current.ForgetSkill(idAddtionalSkill, chosen =>
        {
            if (chosen is { } place) DataAdventureAPI.SwapSkill(place, idAddtionalSkill);
            callback();
        });
    }
}

/// <summary>Gives a character of the run (blacksmith, librarian or merchant) a lasting advantage for the player.</summary>
sealed class ActiveNPCModifierAction(NPCModifier type, float[] param) : IWorldAction
{
    public void Do(Action callback)
    {
        WorldNPCInformation.GetNPCMod(type, param)?.OnActive();
        callback();
    }
}

/// <summary>Adds cards to the deck after every stage on which a condition is met.</summary>
/// <param name="numbers">The id of the curse it comes from, the card, the number of cards, the kind of condition and its parameters.</param>
sealed class AddCardByConditionAction(int[] numbers, string triggerDialogue) : IWorldAction
{
    public int ID => numbers[0];

    public bool IsDone => false;

    public void Do(Action callback)
    {
        int amount = numbers[2];
        if (amount < 1 || !WorldCondition.GetConditionValue(new((WorldConditionType)numbers[3], [.. numbers[4..]])))
        {
            callback();
            return;
        }
        var cards = Enumerable.Range(0, amount).Select(_ => new CardInHandData(new Int2(numbers[1], 0)));
        WorldActionSteps.ShowDialogue(triggerDialogue, () => WorldActionSteps.AddCards([.. cards], callback), amount);
    }
}

/// <summary>Gives usable items.</summary>
/// <param name="isCapped">Counts them towards the limit that an effect may have set for the whole run.</param>
sealed class AddConsumableItemAction(UsableConsumableItemType type, int amount, bool isCapped = false) : IWorldAction
{
    public void Do(Action callback)
    {
        string key = isCapped ? UsableConsumableItem.GetUniqueKey(type) : "";
        int granted = key == "" ? amount : CappedGrant.Reserve(key, amount);
        if (granted < 1)
        {
            callback();
            return;
        }
        WorldInformation.ChangeConsumableItem(type, granted, false);
        IRunView.Current.ShowRewards([Item.Consumable(type, granted)], callback);
    }
}

/// <summary>Runs a callback in order with the other actions.</summary>
[UnusedByGame]
public sealed class CallbackAction(Action action) : IWorldAction
{
    public void Do(Action callback)
    {
        action();
        callback();
    }
}

/// <summary>Runs once at the start of a run, even if the game was closed in between.</summary>
sealed class StartAction(int place, IWorldAction action) : IWorldAction
{
    const string Done = "start_actions";

    /// <summary>The number of start actions that have run.</summary>
    public static int Count => (int)DataAPIController.GetData<float>(DataPath.WORLD_INFO_CACHE_DATA, Done);

    public void Do(Action callback)
    {
        if (place < Count)
        {
            callback();
            return;
        }
        DataAPIController.SetData(place + 1f, DataPath.WORLD_INFO_CACHE_DATA, Done);
        action.Do(callback);
    }
}

static class WorldActionSteps
{
    /// <summary>Continues at once if there is no text.</summary>
    public static void ShowDialogue(string dialogue, Action onFinish, params object?[] values)
    {
        if (dialogue == "") onFinish();
        else IRunView.Current.ShowDialogue(dialogue, onFinish, values);
    }

    /// <summary>Continues when the first card has arrived.</summary>
    public static void AddCards(IReadOnlyList<CardInHandData> cards, Action callback)
    {
        foreach (var card in cards) DataAdventureAPI.AddCardToAdventureDeck(card);
        if (cards.Count == 0) callback();
        foreach (var (place, card) in cards.Index()) IRunView.Current.FlyCard(card, place == 0 ? callback : null);
    }
}
