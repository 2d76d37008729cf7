using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>
/// A stage that is told in dialogues. They lie in the folder of its type, and it opens with "Start". Whatever it gives or takes is written in one
/// go with the dialogue that follows, and shown afterwards: so there is no moment at which leaving gains or loses anything.
/// </summary>
public abstract class Encounter : NewStageEvent
{
    const string Opening = "Start";

    protected static ConfigStageEventDataCollection Settings => ConfigController.ConfigStageEventDataCollection;

    /// <summary>What the pips decide, for an event that rolls dice. It stands below them.</summary>
    protected virtual string Stakes => "";

    public sealed override void InitNewEventData(object?[] data)
    {
        StageEventDataPlayer record = new() { eventType = Type, currentDialogue = Opening };
        Prepare(record, data);
        DataAPIController.SetData(record, DataPath.STAGE_EVENT_DATA_PLAYER);
    }

    public sealed override void InitEvent()
    {
        startDialogue = Dialogue(Opening);
        Ui.UnlockStageEventView(null, Uncovering);
        GoOn(Saved.currentDialogue ?? Opening);
    }

    /// <summary>Rolls what chance decides, once and for all.</summary>
    protected virtual void Prepare(StageEventDataPlayer record, object?[] data)
    {
    }

    /// <summary>Tells the dialogues what they quote. It comes before each of them, and reads only the save.</summary>
    protected virtual void QuoteValues()
    {
    }

    /// <summary>Takes the event up at a dialogue, at the dice, or where it needs no words.</summary>
    protected virtual void GoOn(string place) => Say(place);

    /// <param name="then">Follows the dialogue; the end of the event if nothing else is said.</param>
    protected void Say(string name, Action? then = null)
    {
        QuoteValues();
        RegisterEvent();
        EventDialogueProvider.ShowProvider(Dialogue(name), then ?? OnEndCallback);
    }

    protected DialogueDataSO? Dialogue(string name) => ResourceLoader.instance.GetDialogue<DialogueDataSO>($"{Type}/{name}");

    protected static void ComeBackTo(string place) => DataAPIController.SetData(place, DataPath.CURRENT_DIALOGUE_STAGE_EVENT_DATA_PLAYER);

    protected static void Quote(string key, object value) => LocalizeUtility.UpdateLocalizeValue($"{value}", "dialogue", key);

    protected static int Die() => Chance.Range(1, 7);

    /// <summary>Shows the die of the record. It holds the value that counts when the player has seen enough.</summary>
    protected void ShowDie(Action onLying) => EventDiceRoller.StartEventDiceRoller(DiceRollingType.D6, new(Saved.rollingValue, 0), _ => onLying(), Stakes);

    protected static void ChangeMoney(CurrencyType type, int amount) => Ui.SetCurrency(type, DataAdventureAPI.ChangeCurrency(type, amount), Pointer.Place);

    protected static void NoteWindfall() => DataAPIController.SetData(1f, DataPath.WORLD_INFO_CACHE_DATA, WorldInfoKey.LuckyMoney);

    /// <summary>The last thing that the event does: a curse goes into the deck.</summary>
    protected void EndCursed(Int2 curse)
    {
        CardInHandData card = new(curse);
        DataAdventureAPI.AddCardToAdventureDeck(card);
        ForgetProgress();
        IRunView.Current.FlyCard(card, InThisRun(End));
    }

    /// <summary>The end, whatever the event itself makes of <see cref="NewStageEvent.OnEndCallback"/>.</summary>
    protected void End() => base.OnEndCallback();

    /// <summary>An answer that comes after its run was left does nothing.</summary>
    protected static Action InThisRun(Action action) => BaseGameplayMode.instance?.InThisRun(action) ?? action;
}
