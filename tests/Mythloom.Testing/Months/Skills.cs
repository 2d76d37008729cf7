using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Months;

/// <summary>How the player spends skill points: one tree per open slot, always along the first path.</summary>
static class Skills
{
    public static void Learn(int hero)
    {
        for (int slot = 0; slot < OwnedHeroes.Find(hero)!.equippedSkillTreeDatas!.Length; slot++)
        {
            if (Trees(hero)[slot].idSkillTree < 1 && IsOpen(hero, slot) && FreeRoots(hero) is [var root, ..])
                new SelectingSkillTreeHandler(hero, slot, null).OnLearn(root);
            if (Trees(hero)[slot].idSkillTree > 0) Climb(hero, slot);
        }
    }

    static SkillTreeData[] Trees(int hero) => OwnedHeroes.Find(hero)!.equippedSkillTreeDatas!;

    static bool IsOpen(int hero, int slot) =>
        OwnedHeroes.Find(hero)!.level > GameConfig.instance.config.levelUnlockEquippedSkillSlot.ElementAtOrDefault(slot);

    static List<int> FreeRoots(int hero) =>
    [
        .. ConfigController.ConfigAdditionalSkill.Records.Where(skill => !skill.isGodUniqueSkill && skill.skillPointRequire == 0).Select(skill => skill.id)
            .Where(id => Trees(hero).All(tree => tree.idSkillTree != id)),
    ];

    static void Climb(int hero, int slot)
    {
        while (ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(Trees(hero)[slot].EndPathId)?.nextLevel is [var next, ..])
        {
            int price = ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(next)!.skillPointRequire;
            if (DataInventoryAPI.GetAvailableSkillPoint(hero) < price) return;
            if (!new CharacterInspectSkillTreeHandler(hero, slot, Trees(hero)[slot].Clone(), null).TryUpgradeSkill(next, out _)) return;
        }
    }
}
