using System.Numerics;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Dungeons;

/// <summary>
/// The doors on a carousel, so that all are visible. A click, a drag or the mouse wheel brings one to the front; a click on the front one selects it.
/// </summary>
sealed class DungeonSlotsScroller : Node, IDragHandler, IWheelHandler
{
    const int Count = DungeonModeData.MAX_DUNGEON_RUN_AMOUNT;
    const float Radius = 680, FarScale = .66f, FarRise = 44;

    readonly DungeonSlotCellView[] _doors = new DungeonSlotCellView[Count];
    Tween? _turning;

    /// <summary>The rotation in slots. It is not wrapped, so that the carousel can turn in the shorter direction.</summary>
    float _turn;

    public DungeonSlotsScroller()
    {
        (Size, Catches) = (new(1920, DoorFace.DesignSize.Y), true);
        foreach (int slot in Enumerable.Range(0, Count)) _doors[slot] = Add(new DungeonSlotCellView { Name = $"Door {slot}", Clicked = () => OnTap(slot) });
    }

    public event Action<int>? OnSelected, OnHighlight;

    public int Highlighted { get; private set; }

    public void SetData(IReadOnlyList<DungeonModeRun?> runs)
    {
        foreach (var (slot, door) in _doors.Index()) door.SetDungeonModeRun(slot, runs[slot]);
    }

    public void SetInitialSaveSlot(int saveIndex)
    {
        _turning?.Kill();
        Turn(saveIndex);
        Highlight(saveIndex);
    }

    public void OnDragStart(PointerTouch touch) => _turning?.Kill();

    public void OnDrag(PointerTouch touch) => Turn(_turn - (FromScreen(touch.Place).X - FromScreen(touch.Place - touch.Moved).X) / Radius);

    public void OnDragEnd(PointerTouch touch) => TurnTo(Wrap((int)MathF.Round(_turn)));

    public void OnWheel(PointerTouch touch, Vector2 steps)
    {
        if (_turning is not { IsOver: false }) TurnTo(Wrap(Highlighted + Math.Sign(steps.X - steps.Y)));
    }

    static int Wrap(int slot) => (slot % Count + Count) % Count;

    void OnTap(int slot)
    {
        if (slot == Highlighted) OnSelected?.Invoke(slot);
        else TurnTo(slot);
    }

    void TurnTo(int slot)
    {
        _turning?.Kill();
        float target = _turn + (float)Math.IEEERemainder(slot - _turn, Count);
        _turning = Tweens.To(this, static table => table._turn, static (table, turn) => table.Turn(turn), target, Timing.Slide.Seconds).Ease(Timing.Slide.Ease);
        Sounds.Play("scroll_stop");
        Highlight(slot);
    }

    void Highlight(int slot)
    {
        Highlighted = slot;
        foreach (var (i, door) in _doors.Index())
        {
            door.SetHighlight(i == slot);
            // A double click on a side door only turns.
            door.Subject = (door, i == slot);
        }
        OnHighlight?.Invoke(slot);
    }

    void Turn(float turn)
    {
        _turn = turn;
        foreach (var (slot, door) in _doors.Index())
        {
            var (across, near) = MathF.SinCos((slot - turn) * MathF.Tau / Count);
            float far = (1 - near) / 2;
            (door.Place, door.Scale) = (new(across * Radius, far * FarRise), new(float.Lerp(1, FarScale, far)));
        }
        foreach (var (order, door) in _doors.OrderBy(static door => door.Scale.X).Index()) door.Order = order;
    }
}
