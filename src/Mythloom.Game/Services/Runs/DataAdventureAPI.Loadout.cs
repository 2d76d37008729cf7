using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>What the hero collects in a run: skills, god blessings, a god's form, gems, consumables, and cards.</summary>
public static partial class DataAdventureAPI
{
    const int SkillSlots = 3;

    /// <summary>Replaces the skill in a slot.</summary>
    public static void SwapSkill(int index, int idClassSkill)
    {
        if (index is < 0 or >= SkillSlots)
        {
            Log.Error("index cant not be >= 3");
            return;
        }
        var slots = Skills();
        slots[index] = new(idClassSkill);
        DataAPIController.SetData(slots, DataPath.CLASS_DATA_CHARACTER);
    }

    /// <summary>The first empty slot, or -1.</summary>
    public static bool IsAnySkillSlotAvailable(out int slot)
    {
        slot = Array.FindIndex(Skills(), skill => skill is null or { id: ClassData.NOT_AVAILABLE_ID });
        return slot >= 0;
    }

    /// <summary>Raises the skill of this group by a level, if it is in a slot and has a next level.</summary>
    public static bool LevelUpClassSkill(int groupID)
    {
        var slots = Skills();
        foreach (var slot in slots)
        {
            if (slot is not { id: > 0 }) continue;
            if (ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(slot.id) is not { } row || row.skillGroupID != groupID) continue;
            if (row.nextLevel is not [var next, ..]) return false;
            slot.id = next;
            slot.level++;
            DataAPIController.SetData(slots, DataPath.CLASS_DATA_CHARACTER);
            return true;
        }
        return false;
    }

    /// <summary>The number of god blessings that the hero can have.</summary>
    public static int GetMaxStackPassive() => PlayerIngameInventory.MAX_GOD_BLESSING_SKILL + (World?.BonusMaxGodBlessingSkill ?? 0);

    /// <summary>Returns its index, or -1 if there is no free place.</summary>
    public static int TryAddGodPassive(int idAdded)
    {
        var blessings = DataAPIController.GetData<List<int>>(DataPath.GOD_BLESSING_SKILL);
        if (blessings.Count >= GetMaxStackPassive()) return -1;
        blessings.Add(idAdded);
        DataAPIController.SetData(blessings, DataPath.GOD_BLESSING_SKILL);
        World?.AddPassive(idAdded, EffectSource.AdditionalEffect);
        return blessings.Count - 1;
    }

    /// <summary>The list without the skills that add places for blessings.</summary>
    public static List<int> TryIgnoreLockedSkill(List<int> skills)
    {
        var passives = ConfigController.ConfigCharacterPassive;
        return skills.FindAll(id => passives.GetRecordByKeySearch(id)?.type.Contains(WorldEffectType.IncreaseMaxGodBlessingSkill) != true);
    }

    public static void ChangeGodPassive(int newID, int oldId)
    {
        var blessings = DataAPIController.GetData<List<int>>(DataPath.GOD_BLESSING_SKILL);
        int place = blessings.IndexOf(oldId);
        if (place < 0) return;
        World?.RemovePassive(oldId, EffectSource.AdditionalEffect);
        blessings[place] = newID;
        World?.AddPassive(newID, EffectSource.AdditionalEffect);
        DataAPIController.SetData(blessings, DataPath.GOD_BLESSING_SKILL);
    }

    public static void OnSwapGodForm(int form)
    {
        int before = DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT);
        if (form == before) return;
        DataAPIController.SetData(form, DataPath.CURRENT_FORM_IN_COMBAT);
        World?.OnChangeForm(before, form);
    }

    public static void RemoveForm()
    {
        World?.RemoveForm(DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT));
        DataAPIController.SetData(-1, DataPath.CURRENT_FORM_IN_COMBAT);
    }

    public static void AddConsumableItem(PlayerConsumableItem item) => AddConsumableItem(item.type, item.id, item.stack);

    public static void AddConsumableItem(ConsumableItemType type, int id, int amount)
    {
        if (type == ConsumableItemType.AttachmentGem)
        {
            AddConsumableItem(PlayerConsumableItem.AttachmentGem(id, amount), DataPath.ATTACHMENT_GEM);
            World?.OnAddGem(amount);
        }
        else if (type == ConsumableItemType.UsableConsumableItem)
        {
            if (World is null) AddConsumableItem(new(type, id, amount), DataPath.USABLE_CONSUMABLE_ITEMS);
            else World.ChangeConsumableItem((UsableConsumableItemType)id, amount, false);
        }
    }

    /// <summary>Adds to the stack of the same item in the list at the path. The list is sorted by ascending amount.</summary>
    public static void AddConsumableItem(PlayerConsumableItem item, string path)
    {
        var stacks = DataAPIController.GetData<List<PlayerConsumableItem>>(path);
        if (stacks.Find(stack => stack.id == item.id) is { } same) same.stack += item.stack;
        else stacks.Add(item);
        StoreSorted(stacks, path);
    }

    /// <summary>Removes gems. Other consumables can't be removed with this method.</summary>
    public static bool RemoveConsumableItem(ConsumableItemType type, int id, int amount) =>
        type == ConsumableItemType.AttachmentGem && RemoveAttachmentItemByPath(id, amount, DataPath.ATTACHMENT_GEM);

    public static bool RemoveAttachmentItemByPath(int id, int amount, string path)
    {
        var stacks = DataAPIController.GetData<List<PlayerConsumableItem>>(path);
        if (stacks.Find(stack => stack.id == id) is not { } found) return false;
        found.stack -= amount;
        if (found.stack < 1) stacks.Remove(found);
        StoreSorted(stacks, path);
        return true;
    }

    /// <summary>A copy of the deck of the run.</summary>
    public static List<CardInHandData> Deck() => DataAPIController.GetData<List<CardInHandData>>(DataPath.LIST_DECK_DATA_CHARACTER);

    /// <summary>Sets a gem into the first matching card of the deck.</summary>
    public static void AttachingGem(int idGem, CardInHandData card)
    {
        Quests.Add(TaskType.AttachGem, 1, true);
        var deck = Deck();
        if (deck.Find(card.Equals) is not { } found) return;
        found.gems.Add(idGem);
        DataAPIController.SetData(deck, DataPath.LIST_DECK_DATA_CHARACTER);
    }

    /// <summary>Removes the first gem from the first matching card of the deck.</summary>
    public static void RemoveGem(CardInHandData card)
    {
        var deck = Deck();
        if (deck.Find(card.Equals) is not { gems.Count: > 0 } found) return;
        found.gems.RemoveAt(0);
        World?.OnAddGem(-1);
        DataAPIController.SetData(deck, DataPath.LIST_DECK_DATA_CHARACTER);
    }

    public static void AddCardToAdventureDeck(CardInHandData card)
    {
        var deck = Deck();
        deck.Add(card);
        StoreSorted(deck);
        World?.OnAddGem(card.gems.Count);
        if (CardInHandData.IsCursedCard(card))
        {
            Quests.Register(KeyEvent.CursesInDeck, deck.Count(CardInHandData.IsCursedCard));
            KeyEventFlags.Set(KeyEvent.LoopWithoutCurse, false);
        }
        Quests.Register(KeyEvent.DeckSize, deck.Count);
    }

    /// <summary>Removes cards that the player has chosen, and reports them to the quests.</summary>
    public static void RemoveChosenCards(List<CardInHandData> cards)
    {
        int curses = cards.Count(CardInHandData.IsCursedCard);
        Quests.Add(TaskType.RemoveCardInRun, cards.Count, true);
        ChangeTaskDataRun(curses, TaskType.RemoveCursedCardIn1Run);
        Quests.Add(TaskType.RemoveCursedCard, curses, true);
        cards.ForEach(RemoveCardToAdventureDeck);
    }

    public static void RemoveCardToAdventureDeck(CardInHandData card)
    {
        var deck = Deck();
        int place = deck.FindIndex(card.Equals);
        if (place < 0) return;
        deck.RemoveAt(place);
        World?.OnAddGem(-card.gems.Count);
        StoreSorted(deck);
    }

    static ClassData?[] Skills()
    {
        var slots = DataAPIController.GetData<ClassData?[]>(DataPath.CLASS_DATA_CHARACTER) ?? [];
        Array.Resize(ref slots, SkillSlots);
        return slots;
    }

    static void StoreSorted(List<CardInHandData> deck)
    {
        ConfigController.ConfigCardData.SortByRarity(deck);
        DataAPIController.SetData(deck, DataPath.LIST_DECK_DATA_CHARACTER);
    }

    static void StoreSorted(List<PlayerConsumableItem> stacks, string path) => DataAPIController.SetData(stacks.OrderBy(stack => stack.stack).ToList(), path);
}
