using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Creates the record with which a run of any mode begins. Each mode adds its own data.</summary>
static class NewRun
{
    public static AdventureData Of(PlayerHeroData hero, int levelEnhance) => Of(hero.id, levelEnhance, hero.GetAvailableClass(levelEnhance), SkillsOf(hero));

    public static AdventureData Of(int idCharacter, int levelEnhance, int[] classes, ClassData[] skills)
    {
        var stats = DataAdventureAPI.GetSoulStats(idCharacter, levelEnhance);
        return new()
        {
            adventureState = GameplayState.Initialize,
            currentAdventClass = classes,
            attributes = new()
            {
                soulStat = stats,
                initMana = GameConfig.INIT_MANA,
                initDraw = GameConfig.INIT_DRAW,
                initEarthEssence = GameConfig.INIT_EARTH_ESSENCE,
            },
            currentHp = DataAdventureAPI.MaxHealth(stats),
            damageResistance = DataAdventureAPI.GetResistanceData(idCharacter),
            playerInventory = new() { currency = EmptyAmounts(CurrencyType.Gold, CurrencyType.Diamonds, CurrencyType.Coin) },
            characterInfo = new() { id = idCharacter, classData = skills },
        };
    }

    /// <summary>The hero's own deck if it matches the equipped classes, otherwise the default deck of the main class.</summary>
    public static List<CardInHandData> DeckOf(int idCharacter) =>
        DataCustomDeckAPI.ToCardInHandData(DataCustomDeckAPI.IsEquippedClassMatchWithEquippedCustomDeckClass(idCharacter)
            ? DataCustomDeckAPI.GetHeroEquippedCustomDeckData(idCharacter)
            : DataCustomDeckAPI.GetDefaultDeck(idCharacter))!;

    /// <summary>The last skill learnt in each tree.</summary>
    public static ClassData[] SkillsOf(PlayerHeroData hero)
    {
        var trees = hero.equippedSkillTreeDatas ?? [];
        return [.. Enumerable.Range(0, 3).Select(slot => new ClassData(trees.GetSafe(slot, null)?.EndPathId ?? ClassData.NOT_AVAILABLE_ID))];
    }

    /// <summary>A dictionary with an amount of 0 for each currency.</summary>
    public static Dictionary<string, int> EmptyAmounts(params ReadOnlySpan<CurrencyType> types)
    {
        Dictionary<string, int> purse = [];
        foreach (var type in types) purse[StringUtility.ToKey(type)] = 0;
        return purse;
    }
}
