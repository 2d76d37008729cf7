using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The record with which a run of any mode begins. What only one mode has, that mode adds.</summary>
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
            playerInventory = new() { currency = Purse(CurrencyType.Gold, CurrencyType.Diamonds, CurrencyType.Coin) },
            characterInfo = new() { id = idCharacter, classData = skills },
        };
    }

    /// <summary>The hero's own deck while it fits the equipped classes, else the one that comes with the main class.</summary>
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

    /// <summary>Entries without anything in them yet.</summary>
    public static Dictionary<string, int> Purse(params ReadOnlySpan<CurrencyType> types)
    {
        Dictionary<string, int> purse = [];
        foreach (var type in types) purse[StringUtility.ToKey(type)] = 0;
        return purse;
    }
}
