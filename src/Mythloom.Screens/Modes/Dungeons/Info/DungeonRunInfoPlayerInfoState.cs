using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Decks;
using Mythloom.Screens.Information;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>The attempt in progress: the hero with health and blessings, and the collected items.</summary>
sealed class DungeonRunInfoPlayerInfoState : Column
{
    readonly CharacterIconView characterAvatarUI = new(104) { Anchor = Anchor.Left, Place = new(0, 0) };
    readonly Label characterNameLocalizer = new(Theme.Type.Carved(48)) { Wraps = false };
    readonly CharacterEnhancementLevelText textCharacterEnhancementLevel = new(36);
    readonly Bar healthBarUIElement = new(Colour.Health) { Anchor = Anchor.Left, Size = new(520, 44), Place = new(250, -36) };
    readonly GodBlessingLayout godBlessingLayout = new(44, Space.Large);
    readonly ItemList itemList = new(96);
    readonly TitledRow _finds;
    readonly TextButton characterInfoButton, customDeckButton;
    AdventureData _adventureData = null!;

    public DungeonRunInfoPlayerInfoState()
    {
        var size = DungeonRunInfoMapInfoState.RowSize;
        characterInfoButton = new("", icon: MaterialIconKind.AccountDetails)
        {
            Name = "Hero sheet", Anchor = Anchor.Right, Size = new(300, 72), Place = new(0, 46),
            Clicked = () => PlayerInfomationPopup.Show(PlayerInfomationPopupParam.PlayerCharacterFromAdventureData(_adventureData)),
        };
        customDeckButton = new("", icon: MaterialIconKind.CardsPlaying)
        {
            Name = "Hero deck", Anchor = Anchor.Right, Size = new(300, 72), Place = new(0, -46), Clicked = OnCustomDeckButtonClicked,
        };
        var name = new Row { Anchor = Anchor.Left, Place = new(250, 40), Align = Anchor.Left, Spacing = Space.Large };
        Add(new Node { Size = size with { Y = 2 * size.Y } }.With(
            characterAvatarUI, name.With(characterNameLocalizer, textCharacterEnhancementLevel), healthBarUIElement, characterInfoButton, customDeckButton));
        Add(new TitledRow(size, "dungeon_blessings", null, godBlessingLayout), _finds = new(size, "dungeon_finds", "dungeon_no_finds", itemList));
    }

    public void OnSetup(AdventureData adventureData)
    {
        _adventureData = adventureData;
        int hero = adventureData.characterInfo.id;
        characterAvatarUI.Init(hero);
        characterNameLocalizer.Text = CharacterNameLocalizer.GetCharacterNameLocalized(hero);
        textCharacterEnhancementLevel.Setup(adventureData.levelEnhance);
        float health = ShownPoints.Of(adventureData.currentHp);
        float most = ShownPoints.Of(adventureData.attributes.soulStat[StringUtility.ToKey(StatType.MaxHP)]);
        (healthBarUIElement.Value, healthBarUIElement.Before) = (health / most, health / most);
        healthBarUIElement.Text = UIThemeManager.GetHealthTextStringBuilder(health, most).ToString();
        (characterInfoButton.Caption.Text, customDeckButton.Caption.Text) = (Texts.General("dungeon_hero_sheet"), Texts.General("dungeon_home_deck"));
        godBlessingLayout.Init(adventureData.playerInventory.godBlessingSkill);
        var finds = DungeonRuns.FindsOf(adventureData);
        _finds.IsEmpty = finds.Count == 0;
        itemList.Init(finds);
    }

    void OnCustomDeckButtonClicked()
    {
        var deck = DataCustomDeckAPI.GetHeroEquippedCustomDeckData(_adventureData.characterInfo.id);
        PopupController.instance.ShowPopup(new CustomDeckInfoPopupParam(null, new(deck, CustomDeckErrorType.None, true, []),
            CustomDeckInfoPopup.ViewType.ViewOnly));
    }
}
