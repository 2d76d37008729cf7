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
    readonly Label _name = new(Theme.Type.Carved(44)) { Wraps = false };
    readonly CharacterEnhancementLevelText layerCharacterEnhancementLevelText = new(32);
    readonly ClassIconViewCollection classIconViewCollection = new(30);
    readonly GodBlessingLayout godBlessingLayout = new(26);
    readonly HeroSkillEquippedContainer heroSkillEquippedContainer = new() { HasButtons = false, Anchor = Anchor.Bottom, Scale = new(.62f) };

    public DungeonResultHero()
    {
        Size = new(680, 216);
        Add(new Row { Anchor = Anchor.Top, Align = Anchor.Centre, Spacing = Space.Large }.With(_name, layerCharacterEnhancementLevelText));
        Add(new Row { Place = new(0, 8), Align = Anchor.Centre, Spacing = Space.Huge }.With(classIconViewCollection, godBlessingLayout));
        Add(heroSkillEquippedContainer);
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
