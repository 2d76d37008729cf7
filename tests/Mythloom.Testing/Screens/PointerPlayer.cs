using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Run;
using Mythloom.Tests.Combat;
using Mythloom.Tests.Modes;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>
/// Plays like a person: looks at what is visible and presses what continues the game, with pointer and keyboard only. It knows the campaign; for
/// other modes and events set <see cref="WaysOn"/>, <see cref="Habits"/> and <see cref="HasEnded"/>.
/// </summary>
public sealed class PointerPlayer(IPlayedGame game, int seed = 1)
{
    const double Glance = .25, Reading = 1.5, Patience = 30;

    readonly SeededRandom _random = new(seed);
    readonly HashSet<string> _done = [];
    bool _isKeptAlive;

    /// <summary>Buttons that continue the game wherever they can be pressed. The first available one is used.</summary>
    public List<string> WaysOn { get; } =
    [
        "Until next time", "Yes", "OK", "Confirm", "Go on", "Confirm work", "Confirm cards", "Take card",
        "Take reward", "Take skill", "Take blessing", "Keep", "Take treasure", "Chest", "Lift curse",
        "Choose offer", "Continue", "Start", "Choose a hero", "Campaign", "Play",
    ];

    /// <summary>Called before everything else, also in popups, with the buttons that can be pressed. Each returns whether it did something.</summary>
    public List<Func<List<Button>, bool>> Habits { get; } = [];

    /// <summary>Returns whether the result of the run is shown.</summary>
    public Func<bool> HasEnded { get; set; } = static () => IsAtResult;

    /// <summary>The map to choose if there is a choice.</summary>
    public int Map { get; set; } = 1;

    /// <summary>If false, the player only ends turns, and so loses.</summary>
    public bool IsFighting { get; set; } = true;

    /// <summary>Returns the index of the next card to play, or -1 to end the turn.</summary>
    public Func<int> ChooseCard { get; set; } = static () => SimplePlayer.Choose(CombatController.instance.playerUnit, CombatController.instance.enemyUnit);

    /// <summary>Returns whether the next press of a button is a double click.</summary>
    public Func<bool>? IsHasty { get; set; }

    /// <summary>The kind of event that is chosen whenever it is offered.</summary>
    public StageEventType? Favourite { get; set; }

    /// <summary>Everything that was pressed so far.</summary>
    public List<string> Deeds { get; } = [];

    /// <summary>Called just before each action.</summary>
    public Action<string>? Doing { get; set; }

    public static CurrentCampaignData? Run => DataAPIController.GetData<CurrentCampaignData?>(DataPath.CURRENT_CAMPAIGN_DATA);

    public static bool IsAtResult => RunScene.Current?.Views.currentView is CampaignModeOverView;

    Host Hands => game.Stage;

    /// <summary>Enters the save, raises the heroes and heals them in battle, so that a run is won with any cards and against any boss.</summary>
    public void GrowHeroes()
    {
        _isKeptAlive = true;
        PlayUntil(() => Deeds.Count > 0);
        Hands.Run(2);
        DataInventoryAPI.AddItems([Item.Shard(17, 9000), Item.Shard(18, 9000), Item.Shard(19, 9000)]);
        DataInventoryAPI.EnhanceAllHero();
    }

    /// <summary>Plays from any screen until the condition is met.</summary>
    public void PlayUntil(Func<bool> isThere, int mostDeeds = 3000)
    {
        double idle = 0;
        for (int first = Deeds.Count; !isThere(); Hands.Run(Glance))
        {
            idle = Act(idle) ? 0 : idle + Glance;
            if (idle < Patience && Deeds.Count - first < mostDeeds) continue;
            Hands.Picture("stuck");
            Assert.Fail($"Nothing leads on after {string.Join(", ", Deeds.TakeLast(12))}.\n{string.Join('\n', game.Complaints)}");
        }
    }

    /// <summary>Continues through the result to the choice of maps.</summary>
    public void PlayToTheEnd()
    {
        PlayUntil(HasEnded);
        PlayUntil(() => RunScene.Current is null && !LoadingController.IsCovered);
        Hands.Run(2);
    }

    /// <summary>Presses any button except those that end the run or the game, without waiting for the effect.</summary>
    public void Fidget()
    {
        if (_random.Next(8) == 0) Do("Escape", () => Hands.Press(Key.Escape));
        else if (PopupController.instance.GetTopPopupIndex() is not (PopupIndex.SettingPopup or PopupIndex.ExitGamePopup)
            && Seen<Button>().Where(Hands.CanPress).ToList() is { Count: > 0 } buttons) Press(buttons[_random.Next(buttons.Count)]);
        Hands.Step(_random.Next(1, 30));
    }

    /// <summary>Does the next action. Returns whether there was one.</summary>
    /// <param name="idle">Seconds since the last action.</param>
    public bool Act(double idle)
    {
        if (LoadingController.IsCovered || PopupController.instance.IsClosing) return false;
        var pressable = Seen<Button>().Where(Hands.CanPress).ToList();
        if (Habits.Any(habit => habit(pressable))) return true;
        if (PopupController.instance.TopPopup is { } popup) return AnswerPopup(popup, pressable, idle);
        return pressable.Find(button => button.Name == "Leave shop") is { } leave ? Shop(leave, pressable)
            : TakeWayOn(pressable) || PickAny(pressable, "Answer ") || PickAny(pressable, "Reward card ") || WorkOnCards(pressable)
            || PickAny(pressable, "Form ") || PickAny(pressable, "Held blessing ") || PickOrLeave(pressable, "Blessing ", "Skip blessing")
            || PickOrLeave(pressable, "Smith service ", "Leave smith") || PickAny(pressable, "Foretell ")
            || Choose() || Fight() || ReadOn() || PressNamed(pressable, $"Map {Map}") || PickAny(pressable, "Skill ") || PickAny(pressable, "Treasure ");
    }

    bool AnswerPopup(BasePopup popup, List<Button> pressable, double idle)
    {
        // The only questions caused by this player's own actions appear before a run starts.
        bool isAskedFor = RunScene.Current is null || PopupController.instance.GetTopPopupIndex() is not (PopupIndex.CommonPopup or PopupIndex.CommonPopup1);
        if (isAskedFor && TakeWayOn(pressable)) return true;
        // Leaving this choice would waste it.
        if (popup is MonsterPassivePopup { IsChoiceOpen: true })
            return pressable.Find(static button => button is MapPassiveElement) is { } curse && Press(curse);
        return idle >= Reading && Do($"Close {popup.GetType().Name}", () => Hands.Press(Key.Escape));
    }

    /// <summary>Tries each item once per visit, whatever it costs.</summary>
    bool Shop(Button leave, List<Button> pressable)
    {
        int stage = DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        foreach (string name in (string[])["Goods for sale 0", "Removal service", "Card for sale 0"])
            if (pressable.Find(button => button.Name == name) is { } button && _done.Add($"{Map} {stage} {name}")) return Press(button);
        // The bag can open another shop over that of the stage.
        return Seen<MerchantShopView>().LastOrDefault() is { } shop && _done.Add($"{Map} {stage} cards")
            ? Do("Cards", () => Hands.Tap(shop.btnCardToBuy))
            : Press(leave);
    }

    /// <summary>Selects a card, and perhaps a gem for it. Leaves the list if neither is possible.</summary>
    bool WorkOnCards(List<Button> pressable) =>
        Deeds.Count > 0 && Deeds[^1].StartsWith("Listed card ") && PickAny(pressable, "Gem ")
        || _random.Next(4) == 0 && PressNamed(pressable, "Leave list") || PickAny(pressable, "Listed card ") || PressNamed(pressable, "Leave list");

    /// <summary>Leaves sometimes without choosing, because not every offer can be accepted.</summary>
    bool PickOrLeave(List<Button> pressable, string prefix, string leave) =>
        pressable.Exists(button => button.Name == leave) && (_random.Next(4) > 0 && PickAny(pressable, prefix) || PressNamed(pressable, leave));

    bool Choose()
    {
        if (RunScene.Current?.Views.currentView is not StageEventView view) return false;
        var offers = Enumerable.Range(0, 3).Where(place => view.lsContainer[place] is { On: true, IsReady: true } card && Hands.CanPress(card)).ToList();
        if (offers.Count == 0) return false;
        if (offers.FindAll(place => view.lsContainer[place].EventType == Favourite) is { Count: > 0 } liked) offers = liked;
        int chosen = offers[_random.Next(offers.Count)];
        return Do("Offer", () => Hands.Hover(view.lsContainer[chosen]));
    }

    bool Fight()
    {
        if (RunScene.Current?.Views.currentView is not CombatView { playerDeck: var hand } view || UnitFeedbackJobManager.instance.IsExecuting) return false;
        if (hand.IsModifying) return PickFromHand(hand) || Do("Put back", hand.modifyCardContainer.Cancel);
        if (hand is not { IsPlayable: true, isExecuting: false } || !Hands.CanPress(view.endButtonUI)) return false;
        if (_isKeptAlive) EndlessItinerary.HealInBattle();
        if (!IsFighting || ChooseCard() is not (>= 0 and var best))
            return Do("End turn", () => Hands.Tap(view.endButtonUI));
        // A card that was put back because there are too few cards to give up would otherwise be tried again endlessly.
        if (Deeds is [.., "Put back"]) return Do("End turn", () => Hands.Tap(view.endButtonUI));
        return Do("Card", () => Hands.Drag(EdgeOf(hand.listCard[best]), Stage.PixelSize * new Vector2(.5f, .6f)));
    }

    /// <summary>For a card that asks for others: chooses one of those offered, or tries some from the hand.</summary>
    bool PickFromHand(PlayerDeckControllerNew hand)
    {
        const int mostTries = 8;
        if (hand.modifyCardContainer.ConfirmButton is { On: true } confirm) return Hands.CanPress(confirm) && Do("Give cards", () => Hands.Tap(confirm));
        if (Deeds.TakeLast(mostTries).Count(deed => deed == "Pick card") == mostTries) return false;
        if (hand.modifyCardContainer.listCard is { Count: > 2 } offered) return Do("Pick card", () => Hands.Tap(offered[0].ScreenPlace));
        return hand.listCard.Count > 0 && Do("Pick card", () => Hands.Tap(EdgeOf(hand.listCard[_random.Next(hand.listCard.Count)])));
    }

    /// <summary>In a full hand only the left edge of a card is visible.</summary>
    static Vector2 EdgeOf(Node card) => card.ScreenPlace - new Vector2(70 * Layers.CanvasScale, 0);

    bool ReadOn() =>
        RunScene.Current is { Dialogue.IsShower: true, ItemScreens.IsOpen: false } && Do("Read on", () => Hands.Tap(Stage.PixelSize * new Vector2(.5f, .8f)));

    bool TakeWayOn(List<Button> pressable) => WaysOn.Any(name => PressNamed(pressable, name)) && PassOnOffer();

    /// <summary>A blocked way can't be chosen, so the pointer moves on to another offer.</summary>
    bool PassOnOffer()
    {
        if (Deeds[^1] == "Choose offer") Choose();
        return true;
    }

    public bool PressNamed(List<Button> pressable, string name) =>
        (pressable.Find(button => button.Name == name) ?? pressable.Find(button => IsCalled(button, name))) is { } button && Do(name, () => Tap(button));

    public bool PickAny(List<Button> pressable, string prefix) =>
        pressable.FindAll(button => button.Name.StartsWith(prefix)) is { Count: > 0 } found && Press(found[_random.Next(found.Count)]);

    bool Press(Button button) => Do(button.Name, () => Tap(button));

    void Tap(Button button)
    {
        Hands.Tap(button);
        if (IsHasty?.Invoke() != true) return;
        Deeds.Add("(twice)");
        Hands.Run(.08);
        Hands.Tap(Pointer.Place);
    }

    public bool Do(string deed, Action act)
    {
        Doing?.Invoke(deed);
        Deeds.Add(deed);
        act();
        return true;
    }

    static bool IsCalled(Button button, string name) => button.Name == name || Seen<Label>(button).Any(label => label.Text == name);
}
