using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Run;
using Mythloom.Tests.Combat;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>
/// Plays as a person does: looks at what is on the screen, and presses what leads on. It has only pointer and keyboard. It knows the campaign;
/// other modes and events are taught through <see cref="WaysOn"/>, <see cref="Habits"/> and <see cref="HasEnded"/>.
/// </summary>
public sealed class PointerPlayer(IPlayedGame game, int seed = 1)
{
    const double Glance = .25, Reading = 1.5, Patience = 30;

    readonly SeededRandom _random = new(seed);
    readonly HashSet<string> _done = [];

    /// <summary>The buttons that lead on wherever they can be pressed; the first that can is taken.</summary>
    public List<string> WaysOn { get; } =
    [
        "Until next time", "Yes", "Confirm", "Go on", "Confirm work", "Confirm cards", "Take card",
        "Take reward", "Take skill", "Take blessing", "Keep", "Take treasure", "Chest", "Lift curse",
        "Choose offer", "Continue", "Start", "Choose a hero", "Campaign", "Play",
    ];

    /// <summary>Tried before all else, also in popups, with the buttons that can be pressed. Each answers whether it did something.</summary>
    public List<Func<List<Button>, bool>> Habits { get; } = [];

    /// <summary>Whether the result of the run is on the screen.</summary>
    public Func<bool> HasEnded { get; set; } = static () => IsAtResult;

    /// <summary>The map that is chosen when there is a choice.</summary>
    public int Map { get; set; } = 1;

    /// <summary>A player who only ever ends the turn loses.</summary>
    public bool IsFighting { get; set; } = true;

    /// <summary>What is chosen whenever it is on offer.</summary>
    public StageEventType? Favourite { get; set; }

    /// <summary>Everything that was pressed so far.</summary>
    public List<string> Deeds { get; } = [];

    /// <summary>Hears of each deed just before it is done.</summary>
    public Action<string>? Doing { get; set; }

    public static CurrentCampaignData? Run => DataAPIController.GetData<CurrentCampaignData?>(DataPath.CURRENT_CAMPAIGN_DATA);

    public static bool IsAtResult => RunScene.Current?.Views.currentView is CampaignModeOverView;

    Host Hands => game.Stage;

    /// <summary>Enters the save, and makes the heroes so strong that no luck of the cards decides a run.</summary>
    public void GrowHeroes()
    {
        PlayUntil(() => Deeds.Count > 0);
        Hands.Run(2);
        DataInventoryAPI.AddItems([Item.Shard(17, 9000), Item.Shard(18, 9000), Item.Shard(19, 9000)]);
        DataInventoryAPI.EnhanceAllHero();
    }

    /// <summary>From wherever the player is.</summary>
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

    /// <summary>Through the result, back to the maps.</summary>
    public void PlayToTheEnd()
    {
        PlayUntil(HasEnded);
        PlayUntil(() => RunScene.Current is null && !LoadingController.IsCovered);
        Hands.Run(2);
    }

    /// <summary>Presses anything at all but what ends the run or the game, without waiting for what comes of it.</summary>
    public void Fidget()
    {
        if (_random.Next(8) == 0) Do("Escape", () => Hands.Press(Key.Escape));
        else if (PopupController.instance.GetTopPopupIndex() is not (PopupIndex.SettingPopup or PopupIndex.ExitGamePopup)
            && Seen<Button>().Where(Hands.CanPress).ToList() is { Count: > 0 } buttons) Press(buttons[_random.Next(buttons.Count)]);
        Hands.Step(_random.Next(1, 30));
    }

    /// <summary>Answers whether there was anything to do.</summary>
    /// <param name="idle">Seconds since the last deed.</param>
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
        // The only questions that this player asks for come on the way into a run.
        bool isAskedFor = RunScene.Current is null || PopupController.instance.GetTopPopupIndex() is not (PopupIndex.CommonPopup or PopupIndex.CommonPopup1);
        return isAskedFor && TakeWayOn(pressable) || idle >= Reading && Do($"Close {popup.GetType().Name}", () => Hands.Press(Key.Escape));
    }

    /// <summary>Tries each thing once on each visit, whatever it costs.</summary>
    bool Shop(Button leave, List<Button> pressable)
    {
        int stage = DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        foreach (string name in (string[])["Card for sale 0", "Goods", "Goods for sale 0", "Removal service"])
            if (pressable.Find(button => IsCalled(button, name)) is { } button && _done.Add($"{Map} {stage} {name}")) return Press(button);
        return Press(leave);
    }

    /// <summary>A card, perhaps a bead for it; whoever finds nothing to do with them leaves the list.</summary>
    bool WorkOnCards(List<Button> pressable) =>
        Deeds.Count > 0 && Deeds[^1].StartsWith("Listed card ") && PickAny(pressable, "Gem ")
        || _random.Next(4) == 0 && PressNamed(pressable, "Leave list") || PickAny(pressable, "Listed card ") || PressNamed(pressable, "Leave list");

    /// <summary>Leaves now and then, since not every offer can be taken.</summary>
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
        var battle = CombatController.instance;
        if (!IsFighting || SimplePlayer.Choose(battle.playerUnit, battle.enemyUnit) is not (>= 0 and var best))
            return Do("End turn", () => Hands.Tap(view.endButtonUI));
        // A card that was put back for want of others to give up would be tried again for ever.
        if (Deeds is [.., "Put back"]) return Do("End turn", () => Hands.Tap(view.endButtonUI));
        return Do("Card", () => Hands.Drag(EdgeOf(hand.listCard[best]), Stage.PixelSize * new Vector2(.5f, .6f)));
    }

    /// <summary>A card asks for others: takes one of those on offer, or tries a few from the hand.</summary>
    bool PickFromHand(PlayerDeckControllerNew hand)
    {
        const int mostTries = 8;
        if (hand.modifyCardContainer.ConfirmButton is { On: true } confirm) return Hands.CanPress(confirm) && Do("Give cards", () => Hands.Tap(confirm));
        if (Deeds.TakeLast(mostTries).Count(deed => deed == "Pick card") == mostTries) return false;
        if (hand.modifyCardContainer.listCard is { Count: > 2 } offered) return Do("Pick card", () => Hands.Tap(offered[0].ScreenPlace));
        return hand.listCard.Count > 0 && Do("Pick card", () => Hands.Tap(EdgeOf(hand.listCard[_random.Next(hand.listCard.Count)])));
    }

    /// <summary>Of a card in a full hand only the left edge is seen.</summary>
    static Vector2 EdgeOf(Node card) => card.ScreenPlace - new Vector2(70 * Layers.CanvasScale, 0);

    bool ReadOn() =>
        RunScene.Current is { Dialogue.IsShower: true, ItemScreens.IsOpen: false } && Do("Read on", () => Hands.Tap(Stage.PixelSize * new Vector2(.5f, .8f)));

    bool TakeWayOn(List<Button> pressable) => WaysOn.Any(name => PressNamed(pressable, name)) && PassOnOffer();

    /// <summary>A wall stays where it is: the pointer leaves it, so that another offer gets its turn.</summary>
    bool PassOnOffer()
    {
        if (Deeds[^1] == "Choose offer") Choose();
        return true;
    }

    public bool PressNamed(List<Button> pressable, string name) =>
        (pressable.Find(button => button.Name == name) ?? pressable.Find(button => IsCalled(button, name))) is { } button && Do(name, () => Hands.Tap(button));

    public bool PickAny(List<Button> pressable, string prefix) =>
        pressable.FindAll(button => button.Name.StartsWith(prefix)) is { Count: > 0 } found && Press(found[_random.Next(found.Count)]);

    bool Press(Button button) => Do(button.Name, () => Hands.Tap(button));

    public bool Do(string deed, Action act)
    {
        Doing?.Invoke(deed);
        Deeds.Add(deed);
        act();
        return true;
    }

    static bool IsCalled(Button button, string name) => button.Name == name || Seen<Label>(button).Any(label => label.Text == name);
}
