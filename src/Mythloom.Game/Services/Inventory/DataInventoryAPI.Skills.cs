using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The skill trees in a hero's three slots, and their points.</summary>
public static partial class DataInventoryAPI
{
    /// <summary>The points of the hero's level that are not spent.</summary>
    public static int GetAvailableSkillPoint(int idCharacter)
    {
        var hero = OwnedHeroes.Find(idCharacter);
        return hero is null ? 0 : GameConfig.instance.config.GetSkillPointByLevel(hero.level) - hero.spentSkillPoint;
    }

    /// <summary>Whether the hero has points that can be spent now: on the next step of an equipped skill, or on a new skill in an empty slot.</summary>
    public static bool CanSpendSkillPoint(int idCharacter)
    {
        if (OwnedHeroes.Find(idCharacter) is not { equippedSkillTreeDatas: { } slots } hero || GetAvailableSkillPoint(idCharacter) < 1) return false;
        var levels = GameConfig.instance.config.levelUnlockEquippedSkillSlot;
        for (int slot = 0; slot < Math.Min(slots.Length, levels.Count); slot++)
        {
            if (hero.level < levels[slot]) continue;
            if (slots[slot] is not { EndPathId: > 0 and var skill } || CanRaiseSkill(idCharacter, skill)) return true;
        }
        return false;

        static bool CanRaiseSkill(int idCharacter, int skill) => ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(skill) is { } record
            && record.nextLevel.Exists(next => GetSkillPointRequire(next) <= GetAvailableSkillPoint(idCharacter));
    }

    /// <summary>Opens the tree in a slot.</summary>
    public static void SetCharacterEquippedSkill(int idCharacter, int indexSkill, ISkillTreeUICallback? cb)
    {
        if (TreeIn(idCharacter, indexSkill) is not { } tree) return;
        CharacterInspectSkillTreeHandler handler = new(idCharacter, indexSkill, tree, cb);
        IServicePresenter.Current.ShowSkillTree(tree, handler, GetAvailableSkillPoint(idCharacter), idCharacter);
    }

    /// <summary>Lets the player choose a tree for an empty slot.</summary>
    public static void EquippedNewCharacterSkill(int idCharacter, int indexSkill, ISkillTreeUICallback? cb)
    {
        List<int> roots = [.. (OwnedHeroes.Find(idCharacter)?.equippedSkillTreeDatas ?? []).Select(tree => tree?.idSkillTree ?? -1)];
        IServicePresenter.Current.ChooseSkillTree(new SelectingSkillTreeHandler(idCharacter, indexSkill, cb), roots);
    }

    /// <summary>Empties a slot and returns its points, for diamonds. The callback runs afterwards.</summary>
    public static void ResetSkillTree(int idCharacter, int indexSkill, Action<bool>? callback)
    {
        if (TreeIn(idCharacter, indexSkill) is not { } tree) return;
        int points = tree.skillPath.Take(Math.Max(tree.level, 0)).Sum(GetSkillPointRequire), cost = ResetSkillCost(points);
        IServicePresenter.Current.ConfirmSkillTreeReset(cost, points, () =>
        {
            if (!IsHaveEnoughCurrency(CurrencyType.Diamonds, cost))
            {
                FlashNoti.OnShow(GameConfig.GENERAL_LOCALIZE_TABLE, "not_enough_currency_dynamic", Texts.General("raw_name_diamond"));
                return;
            }
            SubtractCurrency((int)CurrencyType.Diamonds, cost);
            StoreSkillTree(idCharacter, indexSkill, SkillTreeData.Empty(), -points);
            callback?.Invoke(true);
        });
    }

    /// <summary>The price in diamonds.</summary>
    public static int ResetSkillCost(int skillPoint) => (int)MathF.Round((float)(skillPoint * skillPoint) * GameConfig.instance.config.resetSkillPointCost[0]);

    public static int ResetSkillCost(int[] path) => ResetSkillCost(path.TakeWhile(id => id > 0).Sum(GetSkillPointRequire));

    internal static int GetSkillPointRequire(int skill) => ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(skill)?.skillPointRequire ?? 0;

    internal static void StoreSkillTree(int idCharacter, int index, SkillTreeData tree, int pointsSpent)
    {
        var hero = OwnedHeroes.Copy(idCharacter);
        hero.equippedSkillTreeDatas![index] = tree.Clone();
        hero.spentSkillPoint += pointsSpent;
        OwnedHeroes.Store(hero);
    }

    static SkillTreeData? TreeIn(int idCharacter, int index) =>
        (OwnedHeroes.Find(idCharacter)?.equippedSkillTreeDatas ?? []).GetSafe(index, null)?.Clone();
}
