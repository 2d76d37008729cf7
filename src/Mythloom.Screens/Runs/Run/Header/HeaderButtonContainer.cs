using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>
/// The buttons in the corner of a run. The menu button expands settings, deck, curses and quests. They are expanded when a run begins, and collapse
/// once automatically unless the player has used the menu.
/// </summary>
public sealed class HeaderButtonContainer : Node
{
    const float shrinkTime = 10;
    const double Sliding = .14, Interval = .05;

    static readonly Vector2 rootPos = new(-54, -40);

    readonly RoundButton btnExpand = Round("Menu", MaterialIconKind.ChevronUp, 30, rootPos);
    readonly Node relicNConsumableGroup = new() { Anchor = Anchor.TopRight, Size = Vector2.Zero };
    readonly Node _quests = new() { Anchor = Anchor.TopRight, Size = Vector2.Zero, On = false };
    readonly (Node Button, Func<Vector2> Place)[] _folding;
    bool _isArmed, _hasMap;
    float _currentTimer;

    public HeaderButtonContainer()
    {
        Size = Vector2.Zero;
        btnDecks.Name = "Deck";
        btnDecks.ClickSound = "press";
        btnDecks.HoverSound = "hover";
        btnDecks.Anchor = Anchor.TopRight;
        btnDecks.Pivot = Anchor.Centre;
        btnDecks.Place = new(-224, -40);
        btnDecks.Motion = new AdvanceButtonMotion(btnDecks);
        Vector2 option = btnOption.Place, deck = btnDecks.Place;
        _folding = [(btnQuests, () => Below(FirstFolding + 1)), (btnOption, () => option), (btnDecks, () => deck), (btnCurses, () => Below(FirstFolding))];
        Add(_quests.With(btnQuests));
        Add(btnDecks, btnOption, btnCurses, btnExpand, relicNConsumableGroup.With(reclicBtn.With(notiNewRelic), consumeBtn.With(notiNewConsumableItem)));
        (Node, string)[] explained = [(btnCurses, "curses"), (btnQuests, "run_quests"), (reclicBtn, "relics"), (consumeBtn, "bag")];
        foreach (var (button, entry) in explained) Explain(button, entry, new());
        Add(btnPreviewMap).On = false;
        Arrange();
        LinkKeywordTooltipTrigger menuHint = new() { seeksQuietPlace = true, mayLeaveTarget = true };
        Explain(btnExpand, "run_menu", menuHint);
        btnExpand.Clicked = () =>
        {
            // It would cover the buttons that appear.
            menuHint.Hide();
            OnClickExpand(!IsShowing);
        };
    }

    public RoundButton btnOption { get; } = Round("Run settings", MaterialIconKind.Cog, 28, new(-126, -40));

    public Counter btnDecks { get; } = new(Pictures.Find("icon_run_deck"), 48);

    public RoundButton btnCurses { get; } = Round("Curses", MaterialIconKind.SpiderWeb, 28, Vector2.Zero);

    /// <summary>Only in modes with a map. It is not collapsed.</summary>
    public RoundButton btnPreviewMap { get; } = Round("Map", MaterialIconKind.Map, 28, Below(0));

    public RoundButton btnQuests { get; } = Round("Run quests", MaterialIconKind.ScriptText, 28, Vector2.Zero);

    /// <summary>The button of a mode with a map keeps its place while it is hidden.</summary>
    public bool ShowsMap
    {
        set
        {
            btnPreviewMap.On = value;
            _hasMap |= value;
            Arrange();
        }
    }

    /// <summary>Only in modes with a quest board.</summary>
    public bool HasQuests
    {
        set
        {
            _quests.On = value;
            Arrange();
        }
    }

    public RoundButton reclicBtn { get; } = Round("Relics", MaterialIconKind.Necklace, 30, Vector2.Zero);

    public RoundButton consumeBtn { get; } = Round("Bag", MaterialIconKind.Sack, 30, new(0, -72));

    public Node notiNewRelic { get; } = Dot();

    public Node notiNewConsumableItem { get; } = Dot();

    public bool IsShowing { get; private set; } = true;

    /// <summary>The place below the menu button from which on the buttons collapse.</summary>
    int FirstFolding => _hasMap ? 1 : 0;

    Vector2 BagPlace => Below(FirstFolding + (!IsShowing ? 0 : _quests.On ? 2 : 1));

    /// <summary>Set while a popup of the header is open. This cancels the automatic collapse.</summary>
    public bool IsBlocking { set => _isArmed &= !value; }

    public int DeckCount { set => btnDecks.Text = $"{value}"; }

    public void Init()
    {
        OnClickExpand(true);
        _isArmed = true;
        _currentTimer = 0;
        relicNConsumableGroup.On = true;
    }

    public void OnClickExpand(bool isExpand)
    {
        if (isExpand == IsShowing) return;
        IsShowing = isExpand;
        _isArmed = false;
        btnExpand.Icon = isExpand ? MaterialIconKind.ChevronUp : MaterialIconKind.Menu;
        foreach (var (i, (button, place)) in _folding.Index())
        {
            Tweens.Kill(button);
            button.On = true;
            button.Blocks = false;
            button.Scale = Vector2.One;
            button.TweenAlpha(isExpand ? 1 : 0, Sliding).Delay(i * Interval).OnRealTime();
            button.TweenPlace(isExpand ? place() : rootPos, Sliding).Ease(isExpand ? Eases.OutBack : Eases.InQuad).Delay(i * Interval).OnRealTime()
                .OnCompleted(() => button.On = button.Blocks = isExpand);
        }
        relicNConsumableGroup.TweenPlaceY(BagPlace.Y, Sliding).OnRealTime();
    }

    public void ShowRelicNConsumeButton(bool isShow) => relicNConsumableGroup.On = isShow;

    protected override void OnWake() => GameManager.OnGameModeChange += FoldForBattle;

    protected override void OnDestroyed() => GameManager.OnGameModeChange -= FoldForBattle;

    protected override void OnUpdate()
    {
        if (!_isArmed) return;
        // Never collapses buttons under the pointer.
        bool isPointedAt = btnOption.State != ControlState.Normal || btnDecks.State != ControlState.Normal || btnCurses.State != ControlState.Normal
            || btnQuests.State != ControlState.Normal;
        if ((_currentTimer += Clock.Delta) >= shrinkTime && !isPointedAt) OnClickExpand(false);
    }

    static void Explain(Node button, string entry, LinkKeywordTooltipTrigger trigger) =>
        button.Add(trigger).InitData(new TooltipData(GameConfig.GENERAL_LOCALIZE_TABLE, entry, entry + "_hint"));

    /// <summary>The column below the menu button, without a gap.</summary>
    static Vector2 Below(int place) => new(rootPos.X, -122 - 70 * place);

    void Arrange()
    {
        relicNConsumableGroup.Place = BagPlace;
        if (!IsShowing) return;
        foreach (var (button, place) in _folding) button.Place = place();
    }

    void FoldForBattle()
    {
        if (GameManager.GameState == GameState.Combat) OnClickExpand(false);
    }

    static RoundButton Round(string name, MaterialIconKind icon, float radius, Vector2 place) =>
        new(icon, radius) { Name = name, Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = place };

    static NewsMark Dot() => new(isReward: false) { Anchor = Anchor.Centre, Place = new(22, 22), On = false };
}
