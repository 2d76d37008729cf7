using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Balance;

/// <summary>Rates a card that could be added to the deck. Above 0 it improves the deck.</summary>
public static class CardTaste
{
    /// <summary>Subtracted for each copy that the deck has already.</summary>
    const float Repeated = .5f;

    static readonly Dictionary<int, float> Worth = new()
    {
        [1] = .5f, [2] = .5f, [3] = 2, [4] = 2.5f, [5] = 1.5f, [6] = 2, [7] = .5f, [8] = 3, [9] = 4, [10] = 1.5f, [11] = 0, [12] = 2.5f,
        [13] = .5f, [14] = 0, [15] = 1, [16] = 0, [17] = 0, [18] = 1, [19] = 1, [20] = 1.5f, [21] = 0, [23] = 2, [4050] = 0,
        [1001] = 3.5f, [1002] = 2, [1003] = 2, [1006] = .5f, [1008] = 2.5f, [1009] = 3.5f, [1010] = 3,
        [1011] = 3, [1012] = 1, [1013] = .5f, [1017] = 4, [1033] = 2,
        [2001] = 2, [2002] = 2, [2003] = 3, [2004] = 3.5f, [2005] = 1.8f, [2008] = 1.5f, [2009] = 1,
        [2010] = 2, [2011] = 2, [2024] = 1.8f, [2025] = 1.5f, [2026] = 1,
        [3001] = 1.5f, [3002] = 3, [3003] = 2.5f, [3053] = 2, [3054] = .5f, [3055] = 2, [3056] = 3,
        [3057] = 2, [3058] = 3.5f, [3059] = 3.5f, [3060] = 1, [3061] = 3.5f,
        [3042] = 1.5f, [3043] = 2.5f, [3046] = 3, [3048] = 2.5f, [3049] = .5f,
        [4022] = 2.5f, [4024] = .5f, [4025] = 1, [4026] = 1.5f, [4028] = 3, [4071] = 4, [4073] = 4,
        [4035] = 1, [4036] = 2.5f, [4037] = 1, [4038] = 3.5f, [4039] = 1.2f, [4040] = .5f, [4042] = 1.5f, [4043] = 1.5f,
        [4055] = .5f, [4057] = 3.5f, [4059] = 3, [4060] = 3.5f, [4061] = 2, [4062] = 2.5f, [4066] = 3,
    };

    public static List<CardInHandData> Deck => DataAPIController.GetRefData<List<CardInHandData>>(DataPath.LIST_DECK_DATA_CHARACTER);

    /// <summary>The rating without regard to the deck. A card without an entry is rated by its rarity; basic cards and curses get 0.</summary>
    public static float Plain(Int2 card) => Worth.TryGetValue(card.x, out float worth) ? worth
        : ConfigController.ConfigCardData.GetRecordByKeySearch(card) is { IsOffered: true, price: > 0 } record
            ? 1.5f + .6f * (record.rarity - CardRarity.Common)
            : 0;

    public static float Of(Int2 card) => Plain(card) - Deck.Count(held => held.id.x == card.x) * Repeated;
}
