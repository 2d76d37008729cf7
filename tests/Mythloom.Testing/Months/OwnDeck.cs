using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Tests.Balance;

namespace Mythloom.Tests.Months;

/// <summary>The player has one deck, and rebuilds it for each hero: as a sample deck, or from the best cards if none is complete.</summary>
static class OwnDeck
{
    const int Slot = 0, Size = 14, Copies = 2;

    /// <summary>If there are too few good cards, the hero uses the deck of the class.</summary>
    public static void Build(int idHero)
    {
        var hero = OwnedHeroes.Find(idHero)!;
        DataCustomDeckAPI.UnEquipCustomDeck(idHero);
        if (!FeatureUnlockAPI.IS_UNLOCK_DUNGEON || !hero.IsAllowToUseCustomDeck()) return;
        int main = ConfigInitCardDeckRecord.RootOf(hero.MainClass);
        DeckDraft draft = new(DataCustomDeckAPI.GetCustomDeckDataByDeckId(Slot));
        draft.Cards.Clear();
        draft.SetClasses([main, -1, -1]);
        if (!SampleDecks.Of(main).Exists(TryLoad)) Gather(draft);
        if (draft.Total < Size || !draft.TryStore()) return;
        HeroDecks.Apply(idHero, DataCustomDeckAPI.GetCustomDeckDataByDeckId(Slot)!);

        bool TryLoad(ConfigSampleDeckRecord sample)
        {
            draft.LoadSample(sample.id);
            return draft.Total == sample.listCard.Sum(card => card.amount);
        }
    }

    static void Gather(DeckDraft draft)
    {
        draft.Cards.Clear();
        var good = draft.Pool.Where(card => CardTaste.Plain(card.id) > 0).OrderByDescending(card => CardTaste.Plain(card.id)).ToList();
        Take(good.Where(IsAttack), Size / 2);
        Take(good.Where(card => !IsAttack(card)), Size);
        Take(good.Where(IsAttack), Size);

        void Take(IEnumerable<CardCollectionData> cards, int upTo)
        {
            foreach (var card in cards)
            {
                int held = draft.Cards.Where(other => other.id == card.id).Sum(other => other.amount);
                draft.Add(card, Math.Min(Copies - held, upTo - draft.Total));
            }
        }
    }

    static bool IsAttack(CardCollectionData card) => ConfigController.ConfigCardData.GetRecordByKeySearch(card.id)!.cardType.Contains(CardType.Attack);
}
