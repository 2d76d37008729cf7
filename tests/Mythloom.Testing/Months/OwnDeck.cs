using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Tests.Balance;

namespace Mythloom.Tests.Months;

/// <summary>
/// The player has one deck, and rebuilds it for each hero: as the sample deck of which most cards are there, with the best others in place of the rest.
/// </summary>
static class OwnDeck
{
    const int Slot = 0, Size = 14, Copies = 2, MostMissing = 4;

    /// <summary>If too many cards are missing, the hero uses the deck of the class.</summary>
    public static void Build(int idHero)
    {
        var hero = OwnedHeroes.Find(idHero)!;
        DataCustomDeckAPI.UnEquipCustomDeck(idHero);
        if (!FeatureUnlockAPI.IS_UNLOCK_DUNGEON || !hero.IsAllowToUseCustomDeck()) return;
        int main = ConfigInitCardDeckRecord.RootOf(hero.MainClass);
        DeckDraft draft = new(DataCustomDeckAPI.GetCustomDeckDataByDeckId(Slot));
        draft.Cards.Clear();
        draft.SetClasses([main, -1, -1]);
        if (SampleDecks.Of(main).MaxBy(Load) is not { } fullest || Load(fullest) < Size - MostMissing) return;
        Fill(draft);
        if (draft.Total < Size || !draft.TryStore()) return;
        HeroDecks.Apply(idHero, DataCustomDeckAPI.GetCustomDeckDataByDeckId(Slot)!);

        int Load(ConfigSampleDeckRecord sample)
        {
            draft.LoadSample(sample.id);
            return draft.Total;
        }
    }

    /// <summary>Adds the best cards, first of the kind that the deck has less of.</summary>
    static void Fill(DeckDraft draft)
    {
        bool needsAttacks = draft.Cards.Where(IsAttack).Sum(card => card.amount) * 2 < draft.Total;
        foreach (var card in draft.Pool.Where(card => CardTaste.Plain(card.id) > 0)
            .OrderBy(card => IsAttack(card) != needsAttacks).ThenByDescending(card => CardTaste.Plain(card.id)))
        {
            int held = draft.Cards.Where(other => other.id == card.id).Sum(other => other.amount);
            draft.AddCard(card, Math.Min(Copies - held, Size - draft.Total));
        }
    }

    static bool IsAttack(CardCollectionData card) => ConfigController.ConfigCardData.GetRecordByKeySearch(card.id)!.cardType.Contains(CardType.Attack);
}
