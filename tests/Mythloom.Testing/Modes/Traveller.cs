using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Modes;

/// <summary>
/// Plays runs from the real start of a mode to the result, as a player would, but without a screen. To support another mode, write an <see
/// cref="Itinerary"/>; for another view, add to <see cref="ViewAnswers"/>; for other panels, derive from <see cref="PacedUI"/>.
/// </summary>
public sealed partial class Traveller : SilentServicePresenter, IDisposable
{
    readonly SavedGame _game = new();

    /// <summary>Callbacks of views are dropped when their scene was replaced.</summary>
    Node _scene = new();

    ISelectingEventState? _choice;
    List<CurrentStageEventSelectionData>? _offer;
    bool _isInView;

    public Traveller()
    {
        foreach (int scene in Enumerable.Range(0, 4)) Scenes.Define(scene, $"Scene{scene}", () => _scene = Stage.Root.Add(new Node()));
        IngameViewUIManager.instance = new AnsweredViews(this);
        IngameUIController.instance = new PacedUI(this);
        IRunView.Current = new PacedRunView(this);
        IServicePresenter.Current = this;
        AdsController.instance.SetupTime();
        StartingHand.Keeps = cards => Mind.KeepsFirstHand(cards);
        IDiceTable.Current = new UnseenDiceTable { RollsAgain = dice => Mind.RollsAgain(dice) };
        // Views left over from an earlier test would otherwise be shown when the player goes home.
        (ViewController.ViewCollection, PopupController.PopupCollection) = ([], []);
        foreach (var view in Enum.GetValues<ViewIndex>()) ViewController.ViewCollection.Add(view, () => new MenuView(this));
        ViewAnswers[ViewIndex.MerchantShopView] = param => Shop((MerchantShopParam)param);
    }

    /// <summary>How many seconds covers, views and rewards take.</summary>
    public float Pace { get; init; }

    /// <summary>What the player does at a merchant. The run continues when the shop is left.</summary>
    public Action<MerchantShop> Shopping { get; set; } = static shop => shop.Leave();

    /// <summary>For tests that answer something themselves: returns whether that is waiting now.</summary>
    public Func<bool>? IsAsked { get; set; }

    /// <summary>The mode being played.</summary>
    public Itinerary Itinerary { get; set => (field, IngameUIController.instance) = (value, value.CreateUI(this)); } = new();

    /// <summary>The game's date. Only set it to a later date, and outside of runs.</summary>
    public DateTime Date
    {
        get => _game.Stage.UtcNow;
        set
        {
            _game.Stage.UtcNow = value;
            _game.Stage.Step();
        }
    }

    /// <summary>
    /// For each view, what the player does when it is shown; receives the view's data. If the player stays in the view, the test can act
    /// instead.
    /// </summary>
    public Dictionary<ViewIndex, Action<ViewParam>> ViewAnswers { get; } = [];

    /// <summary>Makes the decisions.</summary>
    public Mind Mind { get; set; } = new();

    /// <summary>Map, whether it was won, and the points; null during the run.</summary>
    public (int Map, bool IsWon, int Points)? Result { get; private set; }

    /// <summary>How often a result was shown.</summary>
    public int Results { get; private set; }

    /// <summary>Everything that was offered, each with the number of the stage in front.</summary>
    public List<string> Offers { get; } = [];

    /// <summary>The rewards for the account that were shown.</summary>
    public List<Item> Shown { get; } = [];

    public BaseGameplayMode AnyMode => BaseGameplayMode.instance!;

    public CampaignGameplayMode Mode => (CampaignGameplayMode)AnyMode;

    public IReadOnlyList<CurrentStageEventSelectionData> Offer => _offer ?? [];

    public IEnumerable<string> Errors => _game.Stage.Lines.Where(line => line.Level >= LogLevel.Error).Select(line => line.ToString());

    static UnseenStartingHand StartingHand => (UnseenStartingHand)IStartingHand.Unseen;

    static CombatController Battle => CombatController.instance;

    public static bool IsFighting =>
        Battle is { isDispose: false } && ((UnseenHand)Battle.Shown.Hand).IsPlayable && !UnitFeedbackJobManager.instance.IsExecuting;

    /// <summary>Begins a run.</summary>
    /// <param name="health">With a high value the hero always wins, with almost none always loses. Null leaves the health unchanged.</param>
    public void Begin(int map, int hero, float? health = 5000)
    {
        Result = null;
        Itinerary.CreateRun(map, hero);
        if (health is { } most)
        {
            DataAPIController.SetData(most, DataPath.CHARACTER_SOUL_STAT, StatType.MaxHP);
            DataAPIController.SetData(most, DataPath.CURRENT_HP_DATA_CHARACTER);
        }
        Enter();
    }

    /// <summary>Leaves the run through the menu.</summary>
    public void Leave()
    {
        AnyMode.OnExitToMainMenu();
        _game.Stage.RunUntil(() => Scenes.Current == "Scene1" && !LoadingController.IsCovered);
        Assert.False(DataAPIController.IsUsingTemporaryData);
    }

    /// <summary>Leaves the run through the menu, and resumes it.</summary>
    public void LeaveAndReturn()
    {
        Leave();
        Return();
    }

    /// <summary>Resumes the saved run of the mode.</summary>
    public void Return()
    {
        Result = null;
        Enter();
    }

    /// <summary>Simulates a crash, starts the game again and resumes the run.</summary>
    public void CrashAndReturn()
    {
        DataAPIController.SaveIntoDeviceIfDirty();
        foreach (var node in Stage.Root.Children.Where(node => !node.Kept && !Layers.IsLayer(node)).ToArray()) node.Destroy();
        DataAPIController.SwitchToMainData(false);
        DialogueUIController.instance.ForceCloseUIDialogue();
        _game.Crash();
        GameManager.OnExitGameMode();
        Enter();
    }

    /// <summary>Takes what is offered, or plays on in a battle.</summary>
    /// <returns>False if the run has ended.</returns>
    public bool Step()
    {
        Act();
        WaitForPlayer();
        return Result is null;
    }

    /// <summary>Does the next possible action, if there is one.</summary>
    public void Act()
    {
        if (Result is not null) return;
        if (Itinerary.IsAsked) Itinerary.Answer();
        else if (_offer is not null) Pick(Mind.ChooseEvent(Offer));
        else if (IsFighting) Fight((UnseenHand)Battle.Shown.Hand);
    }

    public void Run(double seconds) => _game.Stage.Run(seconds);

    public void Pick(int place)
    {
        var offer = _offer;
        _offer = null;
        if (_choice!.OnSelect(place) is not null) _offer = offer;
    }

    /// <summary>For tests that continue the run in another way.</summary>
    public void ForgetOffer() => _offer = null;

    /// <summary>Starts an event, whatever is offered.</summary>
    public void Meet(StageEventType type, int specialId = 0)
    {
        _offer = null;
        Itinerary.EnterEvent(AnyMode, type, specialId);
    }

    public void PlayToTheEnd()
    {
        while (Step()) { }
    }

    public void WaitForPlayer()
    {
        try
        {
            _game.Stage.RunUntil(
                () => Result is not null || _offer is not null || _isInView || IsFighting || Itinerary.IsAsked || IsAsked?.Invoke() == true);
        }
        catch (TimeoutException error)
        {
            throw new TimeoutException($"The run stands still after {Offers.LastOrDefault()}. {string.Join('\n', Errors)}", error);
        }
    }

    public void Dispose()
    {
        IngameViewUIManager.instance = IIngameViews.Unseen;
        IngameUIController.instance = IIngameUI.Unseen;
        IRunView.Current = IRunView.Unseen;
        IServicePresenter.Current = IServicePresenter.Silent;
        StartingHand.Keeps = null;
        IDiceTable.Current = new UnseenDiceTable();
        GameManager.OnExitGameMode();
        GameManager.ActiveCombatState(false);
        _game.Dispose();
    }

    public override void ShowRewards(IReadOnlyList<Item> items, IReadOnlyList<GachaResultData> results, Action? onClose)
    {
        Shown.AddRange(items);
        onClose?.Invoke();
    }

    /// <summary>Runs the callback after <see cref="Pace"/>, unless the scene was replaced meanwhile.</summary>
    public void After(Action? callback)
    {
        if (Pace > 0 && callback is not null) _scene.StartRoutine(Steps(Pace, callback));
        else callback?.Invoke();

        static IEnumerator<Wait> Steps(float seconds, Action callback)
        {
            yield return Wait.Seconds(seconds);
            callback();
        }
    }

    void Fight(UnseenHand hand)
    {
        Mind.Advise(hand);
        if (Mind.TryUseSkill()) return;
        if (Mind.ChooseFromHand() is not (>= 0 and var card) || !hand.TryPlay(card)) Battle.OnPlayerEndTurn();
    }

    void Shop(MerchantShopParam param) => Shopping(new(param.Manager, param.Offer));

    void Enter()
    {
        (_offer, _isInView) = (null, false);
        Itinerary.Start();
        WaitForPlayer();
    }
}
