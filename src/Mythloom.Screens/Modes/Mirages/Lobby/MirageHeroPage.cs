/*
 * Shows the stats at the top and three headed rows below them: the hero's own passives, the lent
 * passives and the skills. The constructor places the rows through AddSection, and Init fills
 * them. It combines the hero's record with the mirage's row, which supplies the stats, the
 * enhancement level, the lent passives and the skills.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Information;

namespace Mythloom.Screens.Mirages;

/// <summary>The tab with the provided hero's stats, passives and skills.</summary>
sealed class MirageHeroPage : Node, IMirageView
{
    const float PageWidth = 570, Section = 152, FirstHeading = 40, RowDrop = 72;

    readonly CharacterStatView _characterStatView = new(PageWidth) { Place = new(0, 236) };
    readonly HeroPassiveContainer _characterPassiveView = new(), _characterAdditionalPassiveView = new();
    readonly HeroSkillEquippedContainer _heroSkillEquippedContainer = new() { HasButtons = false };

    public MirageHeroPage()
    {
        Add(_characterStatView);
        AddSection(0, "passives", _characterPassiveView);
        AddSection(1, "mirage_lent_passives", _characterAdditionalPassiveView);
        AddSection(2, "skills", _heroSkillEquippedContainer);
    }

    public void Init(ConfigMirageModeRecord config)
    {
        var hero = ConfigController.ConfigCharacter.GetRecordByKeySearch(config.playerCharacterID)!;
        _characterStatView.Init(hero.id, config.playerStats);
        _characterPassiveView.Init(hero.lsPassiveData, config.playerLevelEnhance, showUnlockTooltip: false, disableEmptySkillComponent: true);
        // The row holds bare IDs, but the container takes CharacterPassiveData, so each ID is
        // wrapped with -1 as its second value. The container also receives -1, where the hero's
        // own passives receive playerLevelEnhance.
        var lent = config.playerAdditionalIdPassiveIDs.ConvertAll(id => new CharacterPassiveData(id, -1));
        _characterAdditionalPassiveView.Init(lent, -1, showUnlockTooltip: true, disableEmptySkillComponent: false);
        // The skills are built from the mirage's row, so a change to the lent set belongs in the
        // table.
        _heroSkillEquippedContainer.Setup(hero, [.. config.playerAdditionalSkillIDs.Select(id => new SkillTreeData(id))], config.playerLevelEnhance,
            showUnlockTooltip: false, unlockAllPassive: true, disableEmptySkillComponent: true, isEmptySkillInteractable: true);
    }

    void AddSection(int place, string heading, Node row)
    {
        // Places 0, 1 and 2 put the headings at heights 40, -112 and -264, and their rows 72 lower
        // at -32, -184 and -336. Heading and row share the left edge at -277.
        Vector2 left = new(-PageWidth / 2 + 8, FirstHeading - place * Section);
        Add(new LocalLabel(Theme.Type.Label, new(GameConfig.GENERAL_LOCALIZE_TABLE, heading)) { Pivot = Anchor.Left, Place = left, Wraps = false });
        (row.Pivot, row.Place) = (Anchor.Left, left - new Vector2(0, RowDrop));
        Add(row);
    }
}
