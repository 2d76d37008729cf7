using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>
/// A stage event made of dialogues, perhaps with dice rolls and a battle. Gains and losses are saved in the same step as the dialogue that follows,
/// and shown afterwards, so that leaving the run at any moment neither gains nor loses anything.
/// </summary>
public abstract partial class Encounter : NewStageEvent
{
    EventRewardSetting? _eventRewardSetting;
    IDisposable? _bag;

    protected static ConfigStageEventDataCollection Settings => ConfigController.ConfigStageEventDataCollection;

    /// <summary>True for the story version of the event, which is stored as the record's type.</summary>
    protected bool IsStory => IsStoryForm(SavedType);

    /// <summary>Name of the first dialogue. It may depend on <see cref="IsStory"/>.</summary>
    protected virtual string Opening => "Start";

    /// <summary>Explains below the dice what they decide, for events that roll dice.</summary>
    protected virtual string Stakes => "";

    /// <summary>What these dice bring, in a few words; empty if the event does not say it.</summary>
    protected virtual string OutcomeOf(Int2 dice) => "";

    /// <summary>The currency in which the event pays if the mode sets none.</summary>
    protected virtual CurrencyType DefaultCurrency => CurrencyType.Gold;

    protected EventRewardSetting RewardSetting => _eventRewardSetting ?? EventRewardSetting.OfStage(DefaultCurrency);

    static StageEventType SavedType => DataAPIController.GetData<StageEventType>(DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);

    public override void InitNewEventData(EventSetup setup)
    {
        _eventRewardSetting = setup.Reward;
        var form = IsStoryForm(setup.Type) ? setup.Type : Type;
        DataAPIController.SetData(form, DataPath.EVENT_TYPE_STAGE_EVENT_DATA_PLAYER);
        StageEventDataPlayer record = new() { eventType = form, currentDialogue = Opening };
        Prepare(record, setup);
        DataAPIController.SetData(record, DataPath.STAGE_EVENT_DATA_PLAYER);
    }

    public override void SetData(EventEntry entry) => _eventRewardSetting = entry.Reward;

    /// <summary>What the answers say about room in the bag follows it, because the player can use something before he answers.</summary>
    public override void RegisterEvent()
    {
        base.RegisterEvent();
        _bag ??= DataTrigger.RegisterValueChange(DataPath.USABLE_CONSUMABLE_ITEMS, _ => QuoteValues());
    }

    public override void UnregisterEvent()
    {
        base.UnregisterEvent();
        _bag?.Dispose();
        _bag = null;
    }

    public override void InitEvent()
    {
        startDialogue = Dialogue(Opening);
        DialogueUIController.instance.SetScene(startDialogue?.DialogueLines ?? []);
        string place = Saved.currentDialogue ?? Opening;
        if (place == StageEventDataPlayer.Fighting)
        {
            Fight();
            return;
        }
        Ui.UnlockStageEventView(null, Uncovering);
        GoOn(place);
    }

    /// <summary>Makes the random decisions of the event, once.</summary>
    protected virtual void Prepare(StageEventDataPlayer record, EventSetup setup) { }

    /// <summary>Sets the values that the dialogues mention. Called before each dialogue, and when the bag has changed; reads only the save.</summary>
    protected virtual void QuoteValues() { }

    /// <summary>Continues the event at a dialogue, at the dice, or at another saved step.</summary>
    protected virtual void GoOn(string place) => Say(place);

    /// <summary>The dialogue of this name in the folder of the event's type. An event that borrows another's dialogues overrides it.</summary>
    protected virtual DialogueDataSO? Dialogue(string name) => ResourceLoader.instance.GetDialogue<DialogueDataSO>($"{Type}/{name}");

    /// <summary>Creates the listener of the event's battle. By default, a victory ends the event and a defeat ends the run.</summary>
    protected virtual EventBattle CreateBattle() => new(EndAfterBattle) { ReportsDefeated = false };

    /// <param name="name">If this dialogue no longer exists, as can be the case with a saved one, the event continues behind it.</param>
    /// <param name="then">Called after the dialogue; by default the event ends.</param>
    protected void Say(string name, Action? then = null)
    {
        if (IsRunOver) return;
        QuoteValues();
        RegisterEvent();
        EventDialogueProvider.ShowProvider(Dialogue(name), then ?? OnEndCallback);
    }

    /// <summary>Closes the open dialogue without running its follow-up.</summary>
    protected void CloseDialogue(Action then)
    {
        UnregisterEvent();
        DialogueUIController.instance.CloseUIDialogue(InThisRun(() =>
        {
            DialogueEventBroadcaster.EndDialogue();
            then();
        }));
    }

    /// <summary>Saves the next step at once, and continues there when the dialogue has closed.</summary>
    protected void CloseDialogueAndGoOn(string place)
    {
        ComeBackTo(place);
        CloseDialogue(() => GoOn(place));
    }

    /// <summary>Saves the next step at once, and continues there when the view has closed.</summary>
    protected void CloseViewAndGoOn(string place)
    {
        ComeBackTo(place);
        IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView, InThisRun(() =>
        {
            Ui.ShowHeader();
            GoOn(place);
        }));
    }

    /// <summary>Starts the battle prepared with <see cref="EventBattle.Prepare"/>. A run that was left resumes it.</summary>
    protected void Fight()
    {
        if (IsRunOver) return;
        UnregisterEvent();
        ComeBackTo(StageEventDataPlayer.Fighting);
        CreateBattle().CoverAndStart();
    }

    /// <summary>Called after a victory: counts it and continues the event at this step.</summary>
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

    protected static void Quote(string key, object value) => LocalizeUtility.UpdateLocalizeValue(value as string ?? $"{value}", "dialogue", key);

    /// <summary>
    /// Makes the name of an offered item, and what it does, available to the dialogues. If the bag has no room for that many, the dialogues say so instead of
    /// what it does.
    /// </summary>
    protected static void QuoteItem(UsableConsumableItemType type, int amount = 1)
    {
        Quote("consumable-item-name", LocalizeUtility.ConsumableName((int)type));
        Quote("consumable-item-effect", !WorldInformation.HasRoomFor(type) ? Texts.General("stack_is_full")
            : !WorldInformation.HasRoomFor(type, amount) ? Texts.General("bag_has_no_room")
            : LocalizeUtility.ConsumableDescription((int)type));
    }

    /// <summary>Makes the icon and name of the event's currency available to the dialogues.</summary>
    protected void QuoteCurrency()
    {
        var type = RewardSetting.currencyType;
        Quote("sprite-name", StringUtility.GetSpriteNameWithCurrency(type));
        Quote("currency-name", Texts.General(type == CurrencyType.Coin ? "run_coins" : LocalizeConfig.GetRawCurrencyLocalizeKey(type)));
    }

    protected static string GuessOutcome(bool isRight) => Texts.Dialogue(isRight ? "guess_right" : "guess_wrong");

    protected static int Die() => Chance.Range(1, 7);

    /// <summary>Shows the die of the record. The record holds the final value after rerolls.</summary>
    protected void ShowDie(Action onLying)
    {
        if (!IsRunOver) EventDiceRoller.StartEventDiceRoller(DiceRollingType.D6, new(Saved.rollingValue, 0), _ => onLying(), Stakes, OutcomeOf);
    }

    protected static void ChangeMoney(CurrencyType type, int amount)
    {
        if (!IsRunOver) Ui.SetCurrency(type, DataAdventureAPI.ChangeCurrency(type, amount), Pointer.Place);
    }

    protected static void MarkLuckyMoney() => DataAPIController.SetData(1f, DataPath.WORLD_INFO_CACHE_DATA, WorldInfoKey.LuckyMoney);

    /// <summary>Ends the event by adding curses to the deck.</summary>
    protected void EndWithCurses(Int2 curse, int count = 1)
    {
        if (IsRunOver) return;
        ForgetProgress();
        WorldActionSteps.AddCards([.. Enumerable.Range(0, count).Select(_ => new CardInHandData(curse))], InThisRun(End));
    }

    /// <summary>Ends the event, even if a subclass overrides <see cref="NewStageEvent.OnEndCallback"/>.</summary>
    protected void End() => base.OnEndCallback();

    bool IsStoryForm(StageEventType form) => form != Type && StageEventIconCollection.GetGroupType(form, isShowVisualGroup: false) == Type;
}
