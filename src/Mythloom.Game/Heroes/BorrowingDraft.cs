using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using static Mythloom.Game.Services.DataAdditionalPassiveAPI;

namespace Mythloom.Game.Heroes;

/// <summary>A working copy of the passives that a hero borrows, for editing one slot at a time. Nothing is saved before <see cref="Save"/>.</summary>
/// <param name="slot">An open slot.</param>
public sealed class BorrowingDraft(int hero, int slot)
{
    public List<IDPassiveData> Slots { get; } = GetPassiveData(hero).idPassive.ConvertAll(static borrowed => borrowed.Clone());

    public int Slot { get; private set; } = slot;

    public IDPassiveData Current => Slots[Slot];

    public bool IsOpen(int index) => IsSlotAvailable(index) && IsUnlockSlot(LevelOf(hero), index);

    /// <summary>Moves on by that many open slots, continuing at the other end. Returns false if the slot stays the same.</summary>
    public bool Turn(int steps)
    {
        int open = Math.Max(1, Enumerable.Range(0, Slots.Count).Count(IsOpen)), before = Slot;
        Slot = ((Slot + steps) % open + open) % open;
        return Slot != before;
    }

    /// <summary>All other heroes. Those who can lend come first, ordered by whether they lend one passive, none or both, then by level.</summary>
    public List<HeroCollectionData> Candidates() =>
    [
        .. HeroCollection.datas.Where(other => other.record.id != hero && !ConfigCharacter.IsGetableNPC(other.record.id))
            .OrderBy(other => !CanChoosePassiveOnHero(other.level))
            .ThenBy(other => GetQuantityPassiveWithCharacter(Slots, other.record.id) switch { 1 => 0, 0 => 1, _ => 2 })
            .ThenByDescending(other => other.level).ThenBy(other => other.record.id),
    ];

    /// <summary>Puts the lender's first available passive into the slot. Choosing the slot's current lender changes nothing.</summary>
    public BorrowingRefusal ChooseLender(int lender)
    {
        if (lender == Current.idCharacter) return BorrowingRefusal.None;
        if (IsBlockCharacterPassive(Slots, lender)) return BorrowingRefusal.LendsBoth;
        if (!CanChoosePassiveOnHero(LevelOf(lender))) return BorrowingRefusal.LevelTooLow;
        var passives = ConfigController.ConfigCharacter.GetRecordByKeySearch(lender)!.lsPassiveData;
        Slots[Slot] = new() { idCharacter = lender, idPassive = GetSafeIDPassive(Slots, passives, lender, Current.idPassive) };
        return BorrowingRefusal.None;
    }

    /// <summary>Puts the lender's other passive into the slot. Choosing the current passive empties the slot.</summary>
    public BorrowingRefusal ChoosePassive(int idPassive)
    {
        if (idPassive == Current.idPassive) Slots[Slot] = new();
        else if (IsBlockCharacterPassive(Slots, Current.idCharacter)) return BorrowingRefusal.LendsBoth;
        else Current.idPassive = idPassive;
        return BorrowingRefusal.None;
    }

    public void Save() => SetSlots(hero, Slots);

    static int LevelOf(int id) => OwnedHeroes.Find(id)?.level ?? 0;
}
