/*
 * Presents what a walk found. Show derives from the state whether there is a chest, a door or
 * both, and sets up the panel, buttons and callbacks from that. Every button ends in Answer, which
 * closes the popup and runs at most one of the two callbacks. For chests, a coroutine also sends
 * icons from the reward cells to the bag. The popup is reused, so each Show first clears what an
 * earlier flight left behind.
 */
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Quarry;

/// <summary>Shows a chest with its content, or a door. At a door or the golden chest, the player can go to the next floor or stay.</summary>
public sealed class QuarryResultPopup : InnerPopup
{
    const float PictureY = -170;
    const int MostFlights = 4, IconsPerFlight = 6;
    /// <summary>
    /// Both in seconds: the bag starts to fade about .65 + 1.4 = 2.05 seconds after the chest is
    /// shown.
    /// </summary>
    const double FlightDelay = .65, StorageSeconds = 1.4;

    readonly Picture _picture = new() { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, PictureY), Size = new(200) };
    readonly Sparks _sparks = new(18) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, PictureY), Size = new(560) };
    readonly Row rewardContent = new() { Anchor = Anchor.Top, Place = new(0, -300), Spacing = Space.Wide };
    readonly List<RewardCell> _itemsElements = [];
    readonly Label desTxt = new(Theme.Type.Body with { Size = 26 })
    {
        Anchor = Anchor.Bottom, Place = new(0, 124), Size = new(660, 84), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 26),
    };

    readonly TextButton _stay = new("") { Name = "Stay" }, _take = new("", isCall: true) { Name = "Take" };
    readonly TextButton _next = new("", isCall: true, MaterialIconKind.StairsDown) { Name = "Next floor", Width = 290 };
    readonly Icon storageIcon = new(MaterialIconKind.BagPersonal, 84, Colour.Brass)
    {
        Name = "Storage", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-110, PictureY),
    };
    readonly FloatingCurrencyUI effectItem = new() { Scatter = 70 };
    Action? _stayCallback, _nextDoorCallback;

    public QuarryResultPopup() : base(new(760, 660), "quarry_door_title", closesBeside: false)
    {
        var beams = new Picture(new BeamsArt(220, 15, .5f)) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, PictureY), Blocks = false };
        Panel.Add(beams, _picture, _sparks, rewardContent, desTxt, storageIcon, effectItem);
        effectItem.onUpdateNumber = ClaimedItem;
        AddButtons(_stay, _next, _take);
        _stay.Clicked = Hide;
        _take.Clicked = Hide;
        // A lambda, so the field is read at the click; Show sets a new callback each time.
        _next.Clicked = () => Answer(_nextDoorCallback);
    }

    /// <param name="stayCallback">Called if the popup of a door is closed in any other way.</param>
    public void Show(QuarryFind find, Action stayCallback, Action nextDoorCallback)
    {
        // The golden chest counts as both chest and door, a normal chest only as a chest. Any
        // other state is treated as a door, so the caller must not pass None or Tool.
        bool isChest = find.State is QuarryState.NormalChest or QuarryState.GoldenChest, isDoor = find.State != QuarryState.NormalChest;
        (_stayCallback, _nextDoorCallback) = isDoor ? (stayCallback, nextDoorCallback) : (null, null);
        // Tallest with both rewards and the door text, lower for a normal chest, lowest for a
        // plain door.
        Panel.Height = isChest && isDoor ? 660 : isChest ? 580 : 510;
        Open();
        (Panel.Title, _picture.Art) = find.State switch
        {
            QuarryState.NormalChest => (Texts.General("quarry_obtained_nomal_chest"), ResourceLoader.instance.normalChest),
            QuarryState.GoldenChest => (Texts.General("quarry_obtained_golden_chest"), ResourceLoader.instance.goldenChest),
            _ => (Texts.General("quarry_door_title"), ResourceLoader.instance.quarryNextDoorIcon),
        };
        _stay.On = isDoor;
        _next.On = isDoor;
        desTxt.On = isDoor;
        _take.On = !isDoor;
        _stay.Caption.Text = Texts.General("stay");
        _next.Caption.Text = Texts.General("quarry_next_floor");
        _take.Caption.Text = Texts.General("select");
        desTxt.Text = QuarryEventAPI.IsHasGoldenChest()
            ? Tinted.Text(Texts.General("quarry_golden_chest_left"), Colour.Gold)
            : Texts.General("quarry_clear_floor", QuarryEventAPI.CurrentFloor);
        // Cells are kept between calls, and each starts a little after the one before: 8, 13, 18
        // and so on.
        foreach (var (i, cell) in _itemsElements.Use(find.Items.Count, () => rewardContent.Add(new RewardCell(124, .24f))))
        {
            cell.Init(find.Items[i]);
            cell.Arrive(8 + 5 * i);
        }
        // Runs before the return for doors too, or the bag and icons of the last chest could still
        // move over the new picture.
        StopRoutines();
        Tweens.Kill(storageIcon);
        effectItem.Dispose();
        storageIcon.Alpha = 0;
        if (!isChest) return;
        StartRoutine(FlyToStorage(find.Items));
        Sounds.Play("chest_open");
        if (isDoor) Sounds.Play("SFX_CHIMES_1");
        _picture.Pop(.6f);
        _sparks.Burst();
    }

    /// <summary>
    /// Closing this way counts as staying. For a normal chest the callback is null, so nothing more
    /// happens.
    /// </summary>
    public override void Hide() => Answer(_stayCallback);

    /// <summary>Animates currencies and consumables that fly into a bag, which is only visible for that.</summary>
    IEnumerator<Wait> FlyToStorage(IReadOnlyList<Item> items)
    {
        yield return Wait.RealSeconds(FlightDelay);
        storageIcon.Arrive();
        // The index is taken before any item is skipped, so it still matches the reward cells: if
        // item 0 does not fly, item 1 starts from cell 1.
        foreach (var (i, item) in items.Take(MostFlights).Index())
        {
            if (item.itemType is not (ItemType.Currency or ItemType.ConsumableItem)) continue;
            effectItem.InitWithOnStart(icon => icon.Art = ResourceLoader.instance.GetItemTexture(item.itemType, item.id));
            // One icon per unit up to six, so an amount of 3 sends three icons and 250 sends six.
            effectItem.InvokeWithAmount(Math.Min(item.amount, IconsPerFlight), _itemsElements[i].ScreenPlace, storageIcon.ScreenPlace);
        }
        yield return Wait.RealSeconds(StorageSeconds);
        storageIcon.TweenAlpha(0, Timing.Panel.Seconds).OnRealTime();
    }

    void ClaimedItem()
    {
        Sounds.Play("claim");
        storageIcon.Pop();
    }

    /// <summary>
    /// The fields are cleared first, so a second call through Hide cannot run a callback again; the
    /// parameter still holds the chosen one. It runs last, when the popup is already closed,
    /// because it may rebuild the whole floor.
    /// </summary>
    void Answer(Action? callback)
    {
        (_stayCallback, _nextDoorCallback) = (null, null);
        Close();
        callback?.Invoke();
    }
}
