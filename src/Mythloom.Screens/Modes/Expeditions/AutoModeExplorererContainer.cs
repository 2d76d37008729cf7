using System.Numerics;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Expeditions;

/// <summary>The twelve slots in two columns: the usable ones first, then the locked ones. Slot k shows run k.</summary>
public sealed class AutoModeExplorererContainer : Node
{
    const int Columns = 2;

    const float Rising = 30;

    static readonly Vector2 Cell = new(650, 142), Gap = new(20, 16);

    readonly AutoModeExplorererElement[] elements = new AutoModeExplorererElement[AutoModeData.MAX_SLOT];
    readonly AutoModeSlotLocked[] lockedSlot = new AutoModeSlotLocked[AutoModeData.MAX_SLOT];

    public AutoModeExplorererContainer(Action<int> claim, Action<int> abandon)
    {
        Size = (Cell + Gap) * new Vector2(Columns, AutoModeData.MAX_SLOT / Columns) - Gap;
        for (int i = 0; i < elements.Length; i++)
        {
            var cell = Add(new Node { Anchor = Anchor.TopLeft, Size = Cell, Place = (Cell + Gap) * new Vector2(i % Columns, -(i / Columns)) });
            cell.Add(elements[i] = new(Cell) { Name = $"Slot {i + 1}", OnClaimReward = claim, OnAbaddonTheRun = abandon, On = false });
            cell.Add(lockedSlot[i] = new(Cell) { Name = $"Locked slot {i + 1}", On = false });
        }
    }

    public void Setup(List<AutoModeRun> currentRuns, int currentSlot, int bonusSlot)
    {
        foreach (var (i, slot) in elements.Index())
        {
            bool isUsable = i < currentSlot + bonusSlot;
            (slot.On, lockedSlot[i].On) = (isUsable, !isUsable);
            if (isUsable) slot.Init(currentRuns.GetSafe(i, null), i);
            else lockedSlot[i].InitializeFreeSlot(i - bonusSlot + 1);
        }
    }

    /// <summary>Plays the entry animation of the slots.</summary>
    public void Show()
    {
        for (int i = 0; i < elements.Length; i++)
        {
            Node slot = elements[i].On ? elements[i] : lockedSlot[i];
            Tweens.Kill(slot);
            slot.Alpha = 0;
            slot.Place = new(0, -Rising);
            slot.Scale = Vector2.One;
            slot.TweenAlpha(1, Timing.Panel.Seconds).Delay(i * .03);
            slot.TweenPlaceY(0, Timing.Panel.Seconds).Delay(i * .03);
        }
    }

    public void Insert(AutoModeRun run, int index)
    {
        Tweens.Complete(elements[index]);
        elements[index].Insert(run, index);
    }
}
