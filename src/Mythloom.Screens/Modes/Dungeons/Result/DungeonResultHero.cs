using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>The hero part of a result: name, level, classes, blessings and skills.</summary>
sealed class DungeonResultHero : Node
{
    const float SkillScale = .5f;

    readonly Label _name = new(Theme.Type.Carved(44)) { Wraps = false };
    readonly CharacterEnhancementLevelText layerCharacterEnhancementLevelText = new(32);
    readonly ClassIconViewCollection classIconViewCollection = new(24);
    readonly GodBlessingLayout godBlessingLayout = new(22);
    readonly HeroSkillEquippedContainer heroSkillEquippedContainer = new() { HasButtons = false, Scale = new(SkillScale) };

    public DungeonResultHero()
    {
        Size = new(700, 190);
        Add(new Row { Anchor = Anchor.Top, Align = Anchor.Centre, Spacing = Space.Large }.With(_name, layerCharacterEnhancementLevelText));
        // The row of skills is scaled, which a layout does not see.
        Node skills = new();
        skills.Add(heroSkillEquippedContainer).SizeChanged += () => skills.Size = heroSkillEquippedContainer.Size * SkillScale;
        Add(new Row { Anchor = Anchor.Bottom, Align = Anchor.Bottom, Spacing = 36 }.With(
            Group("classes", classIconViewCollection), Group("dungeon_blessings", godBlessingLayout), Group("skills", skills)));

        static Column Group(string caption, Node medals) => new Column { Align = Anchor.Bottom, Spacing = Space.Medium }.With(
            medals, new LocalLabel(Theme.Type.Note with { Size = 20 }, new(GameConfig.GENERAL_LOCALIZE_TABLE, caption)) { Wraps = false });
    }

    public void Init(DungeonResult result)
    {
        var hero = ConfigController.ConfigCharacter.GetRecordByKeySearch(result.playerCharacterId)!;
        _name.Text = CharacterNameLocalizer.GetCharacterNameLocalized(hero.id);
        layerCharacterEnhancementLevelText.Setup(result.playerCharacterLevelEnhance);
        classIconViewCollection.Init(new(hero.id, result.classIndices));
        godBlessingLayout.Init(result.godBlessingIndices);
        heroSkillEquippedContainer.Setup(hero, [.. result.classData.Select(static skill => skill is { id: > 0 } ? new SkillTreeData(skill.id) : new())],
            result.playerCharacterLevelEnhance, showUnlockTooltip: false, unlockAllPassive: true,
            disableEmptySkillComponent: false, isEmptySkillInteractable: false);
    }
}
