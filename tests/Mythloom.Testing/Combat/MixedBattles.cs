using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Combat;

/// <summary>Battles with three random classes and their passives against any monster. Each must end without an error or a lost card.</summary>
public static class MixedBattles
{
    const int DeckSize = 20, MostTurns = 150, FirstMadeCard = 5000;

    /// <summary>A buff that consumes the cards that its bearer plays.</summary>
    const int Kindling = 7442;

    /// <summary>Steps by which cards leave the battle or become other cards.</summary>
    static readonly string[] RemovingSteps = ["Burn", "Transform", "RemoveHand", "LookThenDraw"];

    /// <summary>Returns a description of each battle that went wrong.</summary>
    public static List<string> Fight(int battles, int firstSeed = 1)
    {
        List<string> faults = [];
        for (int seed = firstSeed; seed < firstSeed + battles; seed++)
        {
            using Arena arena = new(isSaved: false);
            SeededRandom chance = new(seed);
            T Any<T>(IReadOnlyList<T> choice) => choice[chance.Next(choice.Count)];

            List<ConfigInitCardDeckRecord> classes = [.. Enumerable.Range(0, 3).Select(_ => Any(ConfigController.ConfigInitCardDeck.Records))];
            var others = ConfigController.ConfigCardData.Records
                .Where(card => card is { classId: 0, isSubCard: false } && (card.id.x < FirstMadeCard || card.cardType.Contains(CardType.Cursed)));
            List<Int2> pool = [.. classes.SelectMany(each => each.initCardPool), .. others.Select(card => card.id)];
            List<Int2> deck = [.. Enumerable.Range(0, DeckSize).Select(_ => Any(pool))];
            int monster = Any(ConfigController.ConfigMonsterData.Records).id;
            Arena.RestartChance(seed);
            arena.Begin(monster, seed, deck);
            foreach (var (slot, each) in classes.Index()) arena.GiveClassPassive(slot == 0 ? each.idMainPassive : each.idSubPassive);
            if ((Finish(arena, deck) ?? arena.Errors.FirstOrDefault()) is { } fault)
                faults.Add($"Seed {seed}, monster {monster}, deck {string.Join(' ', deck.Select(card => card.x))}: {fault}");
        }
        return faults;
    }

    static string? Finish(Arena arena, List<Int2> deck)
    {
        List<int> lasting = [.. deck.Select(Record).Where(IsLasting).Select(card => card.id.x)];
        bool isKeepingCards = !deck.Select(Record).Any(MayRemoveCards);
        for (int turn = 0; arena.IsWon is null; turn++)
        {
            if (turn == MostTurns) return "Nobody wins.";
            List<int> held = [.. Held()];
            if (isKeepingCards && lasting.Find(card => !held.Remove(card)) is not 0 and var lost) return $"Card {lost} is lost.";
            isKeepingCards &= !MayEnemyRemoveCards(arena) && arena.Hero.GetStackBuff(StringUtility.ToBuffKey(Kindling)) == 0;
            arena.PlayWell();
            arena.EndTurn();
        }
        return arena.Ends == 1 ? null : $"The battle ended {arena.Ends} times.";
    }

    static bool MayEnemyRemoveCards(Arena arena) => arena.IsWon is null && arena.Monster.CurrentCardBehaviorData.Exists(card => MayRemoveCards(card.record!));

    static ConfigCardDataRecord Record(Int2 id) => ConfigController.ConfigCardData.GetRecordByKeySearch(id)!;

    static bool IsLasting(ConfigCardDataRecord card) => card.cardConsumeType == CardConsumeType.Normal && card.defaultCardMod.Length == 0
        && !card.cardEffects.Exists(effect => effect is CardEffect.Fleeting or CardEffect.Echo or CardEffect.BurnWhenDrawThenDraw);

    static bool MayRemoveCards(ConfigCardDataRecord card) =>
        card.modifyHandType is ModifyHandType.ConsumeDiscard or ModifyHandType.BurnToActivate || card.executerData.Exists(MayRemoveCards);

    static bool MayRemoveCards(ExecuterTargetData step)
    {
        var type = ConfigController.ConfigExecuter.GetRecordByKeySearch(step.id)!.executerType;
        int place = EffectShapes.Of(type).IndexOf('M');
        var modifier = place < 0 ? null : ConfigController.ConfigCardBehaviorModifier.GetRecordByKeySearch((int)step.parameters.parameters[place]);
        return modifier is { modifierType: CardBehaviorModifierType.ChangeCardConsumeType }
                or { modifierType: CardBehaviorModifierType.AddCardEffect, parameter: [(int)CardEffect.Fleeting or (int)CardEffect.Echo, ..] }
            || type is ExecuterType.AddRandomCardByCardType or ExecuterType.AddCardByCostCondition or ExecuterType.FillHandWithCardType
                or ExecuterType.CastRandomCardByCardType or ExecuterType.AddRandomCardToDrawPipeByCardType or ExecuterType.AddCardRandomByCardColor
            || RemovingSteps.Any($"{type}".Contains);
    }

    static IEnumerable<int> Held() =>
        new[] { DataPath.LIST_DECK_IN_HAND, DataPath.LIST_CARD_DRAW_QUEUE, DataPath.LIST_DRAW_CARD_IN_DECK, DataPath.LIST_CARD_IN_DISCARD_PILE }
        .SelectMany(pile => DataAPIController.GetRefData<List<CardInHandData>>(pile)).Select(card => card.id.x);
}
