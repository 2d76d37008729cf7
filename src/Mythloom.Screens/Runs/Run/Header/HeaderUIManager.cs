using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>The header of a run: the hero's health, currencies, progress, and buttons for deck, inventory and settings.</summary>
public sealed class HeaderUIManager : Node
{
    /// <summary>Height of the background, and distance from the upper edge to the middle of the elements.</summary>
    public const float Drop = 68, Line = 34;

    const float Left = 536;

    readonly GodBlessingLayout godBlessingLayout = new() { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(363, -Line) };
    readonly Row _purses = new() { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(Left, -Line), Spacing = 10 };
    readonly Dictionary<CurrencyType, CurrencyUIContainer> _counters = [];
    readonly List<IDisposable> _following = [];

    /// <param name="flyingLayer">Parent of everything that flies to the header, in front of all other elements.</param>
    public HeaderUIManager(Node flyingLayer)
    {
        Fill = true;
        Add(new Border(atTop: true, static width => new ValanceArt(width, Drop)), playerInfo, godBlessingLayout, _purses, currentStageProgressBar,
            challengeProgressBar, buttonContainer);
        foreach (var type in new[] { CurrencyType.Coin, CurrencyType.Gold, CurrencyType.Diamonds, CurrencyType.CardSpirit })
            _counters[type] = _purses.Add(new CurrencyUIContainer(type, flyingLayer.Add(new FloatingCurrencyUI { Interval = .025 })));
        _purses.SizeChanged += FitPurses;
        godBlessingLayout.SizeChanged += FitPurses;
    }

    public PlayerInfomationUIContainer playerInfo { get; } = new() { Anchor = Anchor.TopLeft };

    public CurrentStageProgressBar currentStageProgressBar { get; } = new() { Anchor = Anchor.TopRight, Place = new(-400, 0) };

    public ChallengeProgressBar challengeProgressBar { get; } = new() { Anchor = Anchor.TopRight, Place = new(-400, 0), On = false };

    public HeaderButtonContainer buttonContainer { get; } = new() { Anchor = Anchor.TopRight };

    public CurrencyUIContainer? CounterOf(CurrencyType type) => _counters.GetValueOrDefault(type);

    /// <summary>Starts following the data of the run.</summary>
    public void Init()
    {
        Dispose();
        buttonContainer.Init();
        playerInfo.Init();
        // A mirage lends everything: nothing is found, and nothing can be bought.
        if (GameManager.CurrentGameMode == GameMode.Mirage)
        {
            _purses.On = false;
            buttonContainer.ShowRelicNConsumeButton(false);
        }
        _counters[CurrencyType.CardSpirit].On = DataAPIController.TryGetData(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.CardSpirit, out int _);
        foreach (var counter in _counters.Values) counter.Init();
        _following.Add(DataTrigger.RegisterValueChange(DataPath.LIST_DECK_DATA_CHARACTER, _ => CountDeck()));
        _following.Add(DataTrigger.RegisterValueChange(DataPath.GOD_BLESSING_SKILL, _ => InitGodPassive()));
        Refresh();
    }

    public void Dispose()
    {
        _following.ForEach(static handle => handle.Dispose());
        _following.Clear();
        playerInfo.Dispose();
        foreach (var counter in _counters.Values) counter.Dispose();
    }

    /// <summary>Updates everything, because some changes raise no event, such as a dropped checkpoint or a list changed in place.</summary>
    public void Refresh()
    {
        if (_following.Count == 0) return;
        CountDeck();
        InitGodPassive();
        playerInfo.Refresh();
        foreach (var counter in _counters.Values) counter.Follow();
        buttonContainer.notiNewConsumableItem.On = DataAPIController.GetData<bool>(DataPath.IS_HAVING_NEW_CONSUMABLE_ITEM);
        buttonContainer.notiNewRelic.On = DataAPIController.GetData<bool>(DataPath.IS_HAVING_NEW_RELIC);
    }

    /// <summary>Ignores currencies without a counter.</summary>
    public void SetCurrency(CurrencyType type, int value, Vector2 start) => CounterOf(type)?.SetNumber(value, start);

    public void SwitchProgressChallengeType(int currentTurn, bool isWin, int turnCheck, bool isRequiredToKillEnemy)
    {
        currentStageProgressBar.IsReplaced = challengeProgressBar.On = true;
        challengeProgressBar.SetMission(turnCheck, isRequiredToKillEnemy);
        challengeProgressBar.SetTurn(currentTurn, isWin);
    }

    public void SwitchProgressNormalType() => currentStageProgressBar.IsReplaced = challengeProgressBar.On = false;

    protected override void OnSizeChanged() => FitPurses();

    protected override void OnDestroyed() => Dispose();

    void InitGodPassive() => godBlessingLayout.Init(DataAPIController.GetData<List<int>>(DataPath.GOD_BLESSING_SKILL));

    void CountDeck() => buttonContainer.DeckCount = DataAdventureAPI.Deck().Count;

    /// <summary>Prevents large amounts and many blessings from overlapping the progress bar.</summary>
    void FitPurses()
    {
        float left = Math.Max(Left, godBlessingLayout.Place.X + godBlessingLayout.Width + Space.Large);
        float room = Width + currentStageProgressBar.Place.X - currentStageProgressBar.Width - Space.Wide - left;
        (_purses.Place, _purses.Scale) = (new(left, -Line), new(_purses.Width > room && room > 0 ? room / _purses.Width : 1));
    }
}
