/*
 * Shows the borrowed passives and the tree button only in dungeon mode and only for a hero the
 * player owns. SetupSelectButton calls SetupSoulTree on each selection, so both follow the
 * selected hero.
 */
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Souls;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Heroes;

/// <summary>The passives that a hero borrows for a dungeon, with a button for the Tree of Souls.</summary>
public sealed partial class SelectHeroCampaignContainer
{
    readonly HeroPageButton treeOfSoulBtn = new(Texts.General("tree_of_souls_title"), MaterialIconKind.Tree, Colour.Deed) { Name = "SoulTree" };
    readonly HeroAdditionalPassiveContainer additionalPassiveContainer = new() { Anchor = Anchor.Top, On = false };

    public void OnClickAdditionalPassive() => additionalPassiveContainer.OpenTree();

    void SetupSoulTree()
    {
        var hero = GameMode == GameMode.Dungeon ? OwnedHeroes.Find(idCharacter) : null;
        treeOfSoulBtn.On = additionalPassiveContainer.On = hero != null;
        if (hero is null) return;
        // Must run before HasNotice is read below, so that the notice belongs to this hero. A
        // locked first slot only dims the button to half.
        additionalPassiveContainer.Init(hero);
        (treeOfSoulBtn.HasNotice, treeOfSoulBtn.Alpha) = (additionalPassiveContainer.HasNotice, DataAdditionalPassiveAPI.IsUnlockSlot(hero.level, 0) ? 1 : .5f);
    }
}
