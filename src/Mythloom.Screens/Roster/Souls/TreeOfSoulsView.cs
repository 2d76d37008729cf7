using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Home;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Souls;

/// <param name="Slot">The slot for which a passive is chosen at once.</param>
public sealed record TreeOfSoulsParam(int Hero, int? Slot = null) : ViewParam<TreeOfSoulsParam>(ViewIndex.TreeOfSoulsView);

/// <summary>The passives that one hero borrows from others: a page with the four slots, and a page on which they are chosen.</summary>
public sealed class TreeOfSoulsView : BaseView, IViewWith<TreeOfSoulsParam>, IViewBackCallback
{
    public const float FloorHeight = 150;

    readonly PassiveViewContainer passiveView;
    readonly SelectGodViewContainer selectionGodView;
    readonly ViewHeader _header;

    public TreeOfSoulsView()
    {
        openAudio = "page_turn";
        Add(new Surface(static size => new SoulSkyFace(size)));
        Add(new Picture(new SoulTreeFace()) { Anchor = Anchor.Bottom, Place = new(0, FloorHeight) });
        Add(new Border(atTop: false, static width => new ApronArt(width, FloorHeight, Soul.Green.Papers[5])));
        Add(passiveView = new(this), selectionGodView = new(this), _header = new ViewHeader(OnBack));
        Add(new LocalizeHelpPopupTrigger("tree_of_soul_des") { Name = "Help", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-60, -46) });
    }

    public int IDCharacter { get; private set; }

    /// <summary>0 for a hero the player does not own.</summary>
    public int GodLevel => OwnedHeroes.Find(IDCharacter)?.level ?? 0;

    public void OnSetup(TreeOfSoulsParam param)
    {
        (IDCharacter, _header.Title) = (param.Hero, Texts.General("tree_of_souls_title"));
        DataAdditionalPassiveAPI.MarkSeen(IDCharacter);
        if (param.Slot is { } slot) SwitchSelectGodView(slot);
        else SwitchPassiveView();
    }

    public void SwitchPassiveView()
    {
        selectionGodView.On = false;
        passiveView.OnShow();
        ClickJudge.OnChanged(this);
    }

    public void SwitchSelectGodView(int slotIndex)
    {
        passiveView.On = false;
        selectionGodView.OnShow(slotIndex);
        ClickJudge.OnChanged(this);
    }

    /// <summary>Leaving the second page discards selections that were not confirmed.</summary>
    public override void OnBack()
    {
        if (selectionGodView.On) SwitchPassiveView();
        else base.OnBack();
    }

    public void OnClickEnhance() => ViewController.instance.OnSwitchView(new HeroEnhancementParam(HeroCollection.QueryDataHero(IDCharacter)!, this));

    /// <summary>Shows the hero whose page the player has left.</summary>
    public void OnBackFromHeroEnhance()
    {
        var page = ViewController.instance.GetView<HeroEnhancementView>(ViewIndex.HeroEnhancementView)!;
        ViewController.instance.OnPreviousView(null, new TreeOfSoulsParam(page.CurrentIDCharacter));
    }

    public void OnClickPassiveLocked(int slotIndex) => Gate.Refuse(WhyLocked(slotIndex));

    public string WhyLocked(int slotIndex) => Texts.General("raise_god_to",
        CharacterNameLocalizer.GetCharacterNameLocalized(IDCharacter), DataAdditionalPassiveAPI.GetRequiredLevelToUnlock(slotIndex));
}
