using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Services;
using Mythloom.Screens.Decks;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Souls;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Dungeons;

/// <summary>The third panel of the lobby: the selection of the hero, with the checks before an attempt is used up.</summary>
sealed class HeroSelectionView : LobbyPanel
{
    readonly SelectHeroCampaignContainer selectHeroUIContainer;
    readonly ViewHeader _header;
    readonly Row _bans = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Right, Place = new(-Space.Huge, -40), Align = Anchor.Centre, Spacing = Space.Wide };
    readonly ClassSigns _banned = new(26);
    readonly BannedClassWarningPopup warningPopup = new();

    public HeroSelectionView(DungeonLobbyView lobby)
    {
        Add(selectHeroUIContainer = new(lobby), _header = new ViewHeader(OnBack), _bans, warningPopup);
        _bans.Add(new LocalLabel(Theme.Type.Carved(30), new(GameConfig.GENERAL_LOCALIZE_TABLE, "dungeon_banned_classes")) { Wraps = false }, _banned);
        selectHeroUIContainer.OnSelectHero += _ => CheckIsAllowToAdventure();
        selectHeroUIContainer.ClassesChanged += CheckIsAllowToAdventure;
    }

    int Hero => selectHeroUIContainer.idCharacter;

    /// <summary>Called when the player returns from another screen, with the same hero.</summary>
    public override void OnEnterFromSameState(int slot)
    {
        On = true;
        selectHeroUIContainer.OnShowViewWithID(Hero);
    }

    public override void OnBack() => Lobby.GoToRunInfo(Lobby.Data.saveIndex);

    /// <summary>The hero panel has already checked that the hero is owned and has a main class.</summary>
    public void OnEnterButtonClicked(int hero)
    {
        if (EquippedBannedClasses(hero) is { Count: > 0 } banned) warningPopup.OnShow(banned, selectHeroUIContainer.OnClickChangeClass);
        else if (!RunDeckCheck.Passes(hero, Lobby.BannedClasses, selectHeroUIContainer.RefreshHeroInfo)) return;
        else if (DataAdditionalPassiveAPI.IsAllowToAdventure(hero)) Lobby.GoToBattle(hero);
        else PopupController.instance.ShowPopup(new TreeOfSoulsOutOfStackPopupParam(hero));
    }

    protected override void Show(int slot)
    {
        var (tier, map) = DungeonRuns.RecordsOf(DungeonRuns.At(slot)!);
        Sounds.Play("panel_open");
        _header.Title = Texts.General("dungeon_name_and_tier", Texts.Adventure(map.nameLocalizedKey), NumberUtility.IntToRoman(tier.tier));
        _bans.On = Lobby.BannedClasses!.Count > 0;
        _banned.Init(Lobby.BannedClasses);
        selectHeroUIContainer.OnShowView();
    }

    protected override void OnEnabled() => DataAdditionalPassiveAPI.OnLastStackCountdownEvent += CheckIsAllowToAdventure;

    protected override void OnDisabled() => DataAdditionalPassiveAPI.OnLastStackCountdownEvent -= CheckIsAllowToAdventure;

    List<int> EquippedBannedClasses(int hero) => DungeonRuns.BannedClassesOn(hero, Lobby.BannedClasses ?? []);

    void CheckIsAllowToAdventure() =>
        selectHeroUIContainer.GrayOutSelectButtons(DataAdditionalPassiveAPI.IsAllowToAdventure(Hero) && EquippedBannedClasses(Hero).Count == 0 ? 0 : 1);
}
