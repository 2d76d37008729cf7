namespace Mythloom.Game.Foundation;

/// <summary>The consumables that a player can use during a run; the id of a consumable <see cref="Item"/>.</summary>
public enum UsableConsumableItemType
{
    HolyWater = 1,
    HealingSalve = 2,
    DarkStar = 3,
    FortuneToken = 4,
    EscapeRune = 5,
    SkillTome = 6,
    BlazeBreakerElixir = 7,
    NatureNihilatorElixir = 8,
    WaterWreckerElixir = 9,
    EarthEradicatorElixir = 10,
    ShieldSmasher = 11,
    BarrierBuster = 12,
    GemSetter = 13,
    CelestialCatalyst = 14,
    GemOre = 15,
    WaterOfMimisbrunnr = 16,
    CorruptedWaterOfMimisbrunnr = 17,
    SoulEssence = 18,
    WishingCoin = 19,
    GoldenFur = 20,
    FateToken = 21,
}
