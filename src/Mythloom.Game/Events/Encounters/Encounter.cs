using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>
/// A stage event that is told in dialogues, and may roll dice and fight a battle between them. Whatever it gives or takes is written in one go
/// with the dialogue that follows, and shown afterwards: so there is no moment at which leaving gains or loses anything.
/// </summary>
public abstract partial class Encounter : NewStageEvent
{
    /// <summary>Stands for the current dialogue while the event's battle is fought.</summary>
    protected const string Fighting = "StartBattle";

    EventRewardSetting? _eventRewardSetting;

    protected static ConfigStageEventDataCollection Settings => ConfigController.ConfigStageEventDataCollection;

    /// <summary>The event was picked in its story form, which the record's type then names.</summary>
    protected bool IsStory => IsStoryForm(SavedType);

    /// <summary>The first dialogue. It may depend on <see cref="IsStory"/>.</summary>
    protected virtual string Opening => "Start";

    /// <summary>What the pips decide, for an event that rolls dice. It stands below them.</summary>
    protected virtual string Stakes => "";

    /// <summary>What the event pays in where the mode says nothing.</summary>
    protected virtual CurrencyType DefaultCurrency => CurrencyType.Gold;

    protected EventRewardSetting RewardSetting => _eventRewardSetting ?? EventRewardSetting.OfStage(DefaultCurrency);

    static StageEventType SavedType => DataAPIController.GetData<StageEventType>(DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);

    /// <param name="data">The special id, the type as it was picked, and perhaps an <see cref="EventRewardSetting"/>.</param>
    public override void InitNewEventData(object?[] data)
    {
        _eventRewardSetting = data.ElementAtOrDefault(2) as EventRewardSetting?;
        var form = data is [_, StageEventType picked, ..] && IsStoryForm(picked) ? picked : Type;
        DataAPIController.SetData(form, DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);
        StageEventDataPlayer record = new() { eventType = form, currentDialogue = Opening };
        Prepare(record, data);
        DataAPIController.SetData(record, DataPath.STAGE_EVENT_DATA_PLAYER);
    }

    public override void SetData(object?[] newData) => _eventRewardSetting = newData.FirstOrDefault() as EventRewardSetting?;

    public override void InitEvent()
    {
        startDialogue = Dialogue(Opening);
        string place = Saved.currentDialogue ?? Opening;
        if (place == Fighting)
        {
            Fight();
            return;
        }
        Ui.UnlockStageEventView(null, Uncovering);
        GoOn(place);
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

    /// <summary>The dialogue of this name in the folder of the event's type. An event that borrows another's dialogues overrides it.</summary>
    protected virtual DialogueDataSO? Dialogue(string name) => ResourceLoader.instance.GetDialogue<DialogueDataSO>($"{Type}/{name}");

    /// <summary>The listener of the event's battle. As it stands, the event ends with a victory and the run with a defeat.</summary>
    protected virtual EventBattle CreateBattle() => new(EndAfterBattle) { ReportsDefeated = false };

    /// <param name="then">Follows the dialogue; the end of the event if nothing else is said.</param>
    protected void Say(string name, Action? then = null)
    {
        if (IsRunOver) return;
        QuoteValues();
        RegisterEvent();
        EventDialogueProvider.ShowProvider(Dialogue(name), then ?? OnEndCallback);
    }

    /// <summary>Closes the open dialogue without running what would follow it.</summary>
    protected void CloseDialogue(Action then)
    {
        UnregisterEvent();
        DialogueUIController.instance.CloseUIDialogue(InThisRun(() =>
        {
            DialogueEventBroadcaster.EndDialogue();
            then();
        }));
    }

    /// <summary>Stores the place at once, and goes on there when the dialogue has closed.</summary>
    protected void CloseDialogueAndGoOn(string place)
    {
        ComeBackTo(place);
        CloseDialogue(() => GoOn(place));
    }

    /// <summary>Stores the place at once, and goes on there when the view has closed.</summary>
    protected void CloseViewAndGoOn(string place)
    {
        ComeBackTo(place);
        IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView, InThisRun(() =>
        {
            Ui.ShowHeader();
            GoOn(place);
        }));
    }

    /// <summary>Starts the battle that <see cref="EventBattle.Prepare"/> has written. A run that is left comes back into it.</summary>
    protected void Fight()
    {
        if (IsRunOver) return;
        UnregisterEvent();
        ComeBackTo(Fighting);
        CreateBattle().CoverAndStart();
    }

    /// <summary>The battle is won and counts; the event goes on at this place.</summary>
    protected void GoOnAfterBattle(string place)
    {
        ComeBackTo(place);
        DataAPIController.SwitchToMainData(true);
        EventBattle.Leave(() => GoOn(place));
    }

    protected static void ComeBackTo(string place)
    {
        if (!IsRunOver) DataAPIController.SetData(place, DataPath.CURRENT_DIALOGUE_STAGE_EVENT_DATA_PLAYER);
    }

    protected static void Quote(string key, object value) => LocalizeUtility.UpdateLocalizeValue($"{value}", "dialogue", key);

    /// <summary>Lets the dialogues quote the sign and the name of the currency that the event pays in.</summary>
    protected void QuoteCurrency()
    {
        var type = RewardSetting.currencyType;
        Quote("sprite-name", StringUtility.GetSpriteNameWithCurrency(type));
        Quote("currency-name", Texts.General(type == CurrencyType.Coin ? "run_coins" : LocalizeConfig.GetRawCurrencyLocalizeKey(type)));
    }

    protected static int Die() => Chance.Range(1, 7);

    /// <summary>Shows the die of the record. It holds the value that counts when the player has seen enough.</summary>
    protected void ShowDie(Action onLying)
    {
        if (!IsRunOver) EventDiceRoller.StartEventDiceRoller(DiceRollingType.D6, new(Saved.rollingValue, 0), _ => onLying(), Stakes);
    }

    protected static void ChangeMoney(CurrencyType type, int amount)
    {
        if (!IsRunOver) Ui.SetCurrency(type, DataAdventureAPI.ChangeCurrency(type, amount), Pointer.Place);
    }

    protected static void NoteWindfall() => DataAPIController.SetData(1f, DataPath.WORLD_INFO_CACHE_DATA, WorldInfoKey.LuckyMoney);

    /// <summary>The last thing that the event does: curses go into the deck.</summary>
    protected void EndCursed(Int2 curse, int count = 1)
    {
        if (IsRunOver) return;
        ForgetProgress();
        WorldActionSteps.AddCards([.. Enumerable.Range(0, count).Select(_ => new CardInHandData(curse))], InThisRun(End));
    }

    /// <summary>The end, whatever the event itself makes of <see cref="NewStageEvent.OnEndCallback"/>.</summary>
    protected void End() => base.OnEndCallback();

    bool IsStoryForm(StageEventType form) => form != Type && StageEventIconCollection.GetGroupType(form, isShowVisualGroup: false) == Type;
}
