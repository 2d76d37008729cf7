using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Collection;

/// <summary>A deck being edited, with a copy of the collection from the start of the edit. Nothing is saved before <see cref="TryStore"/>.</summary>
public sealed class DeckDraft
{
    readonly List<CardCollectionData> _owned = DataCustomDeckAPI.Stacks();
    readonly int[] _cachedClass;

    /// <summary>The cards that count as unchanged: those of the stored deck, or of the sample that was loaded since.</summary>
    List<CardCollectionData> _cachedDeckCardData;

    /// <param name="stored">Null for a new deck.</param>
    public DeckDraft(CustomDeckData? stored)
    {
        Stored = stored;
        Classes = stored?.classes ?? [-1, -1, -1];
        Cards = DataCustomDeckAPI.ConvertDataDictionaryToList(stored?.cards);
        (_cachedClass, _cachedDeckCardData) = (Classes, DataCustomDeckAPI.ConvertDataDictionaryToList(stored?.cards));
        DataCustomDeckAPI.SortCardCollectionByRarity(Cards);
    }

    public CustomDeckData? Stored { get; }

    /// <summary>Root ids by slot; -1 for an empty one.</summary>
    public int[] Classes { get; private set; }

    public List<CardCollectionData> Cards { get; }

    public int Total => DataCustomDeckAPI.CardAmount(Cards);

    public bool IsFull => Total >= ConfigController.ConfigCustomDeck.maxCard;

    public bool IsShort => Total < ConfigController.ConfigCustomDeck.minCard;

    /// <summary>Whether leaving the editor asks about saving. It does not for a sample deck that was loaded whole and not changed since.</summary>
    public bool IsLoadDeckDirty =>
        Stored is null ? Cards.Count > 0 : !Classes.SequenceEqual(_cachedClass) || DataCustomDeckAPI.IsDirty(_cachedDeckCardData, Cards);

    /// <summary>The owned stacks that are colourless or belong to the deck's classes, with all their copies.</summary>
    public List<CardCollectionData> Pool => _owned.FindAll(stack => Fits(stack, Classes));

    public int GetCardCopyCount(CardCollectionData stack) => Cards.Find(stack.Equals)?.amount ?? 0;

    /// <summary>Copies that are owned and not in the deck yet.</summary>
    public int Available(CardCollectionData stack) => Math.Max(0, (_owned.Find(stack.Equals)?.amount ?? 0) - GetCardCopyCount(stack));

    /// <summary>Adds as many of the wanted copies as are available and have room.</summary>
    public void AddCard(CardCollectionData stack, int wanted)
    {
        int amount = Math.Min(Math.Min(wanted, Available(stack)), ConfigController.ConfigCustomDeck.maxCard - Total);
        if (amount < 1) return;
        if (Cards.Find(stack.Equals) is { } entry) entry.amount += amount;
        else Cards.Add(new(stack.id, stack.gemId, amount));
    }

    public void RemoveCard(CardCollectionData stack, int amount)
    {
        if (Cards.Find(stack.Equals) is not { } entry) return;
        entry.amount -= amount;
        if (entry.amount < 1) Cards.Remove(entry);
    }

    /// <summary>The cards that the deck would lose with these classes.</summary>
    public List<CardCollectionData> CardsOutside(int[] classes) => Cards.FindAll(stack => !Fits(stack, classes));

    /// <summary>Changes the classes and removes the cards that no longer fit.</summary>
    public void SetClasses(int[] classes)
    {
        Classes = [.. classes];
        Cards.RemoveAll(stack => !Fits(stack, classes));
    }

    /// <summary>Replaces the cards by those of a sample deck. Each of its lines is taken from one owned stack, as far as that goes.</summary>
    public void LoadSample(int idSample)
    {
        var lines = DataCustomDeckAPI.ConvertDataSampleCardToCardCollection(DataCustomDeckAPI.GetSampleCardCollectionData(idSample, out _, out _));
        _cachedDeckCardData = lines;
        Cards.Clear();
        var pool = Pool;
        foreach (var line in lines)
        {
            var stacks = pool.FindAll(stack => stack.id == line.id);
            var taken = line.gemId < 1 ? stacks.MaxBy(static stack => stack.amount) : stacks.Find(line.Equals) ?? stacks.FirstOrDefault();
            if (taken is not null) AddCard(taken, line.amount);
        }
    }

    /// <summary>A deck with too few cards is saved with an error mark. Returns false if there is no free slot for a new deck.</summary>
    public bool TryStore()
    {
        if (Stored is null && !DeckLists.HasFreeSlot) return false;
        string name = Stored?.name ?? $"{Texts.General("deck_title")} {DataCustomDeckAPI.GetDeckInDex()}";
        CustomDeckData deck = new(0, name, Classes, DataCustomDeckAPI.ConvertDataListToDictionary(Cards), Stored?.isFavorite ?? false, IsShort, false);
        if (Stored is null) DataCustomDeckAPI.CreateNewDeck(deck);
        else DataCustomDeckAPI.EditDeck(Stored.id, deck);
        return true;
    }

    static bool Fits(CardCollectionData stack, int[] classes) =>
        DataCustomDeckAPI.IsColourless(stack.id) || classes.Contains(DataCustomDeckAPI.GetClassByCardId(stack.id));
}
