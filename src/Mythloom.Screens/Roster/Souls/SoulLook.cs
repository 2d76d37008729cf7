using Mythloom.Game.Config;
using Mythloom.Game.Services;

namespace Mythloom.Screens.Souls;

/// <summary>Texts used by several elements of the Tree of Souls.</summary>
static class SoulLook
{
    public static int MaxStack => GameConfig.instance.config.stackWithPassive;

    public static string NameWithLevel(int hero) =>
        Texts.General("soul_tree_hero_level", CharacterNameLocalizer.GetCharacterNameLocalized(hero), Math.Max((OwnedHeroes.Find(hero)?.level ?? 0) - 1, 0));
}
