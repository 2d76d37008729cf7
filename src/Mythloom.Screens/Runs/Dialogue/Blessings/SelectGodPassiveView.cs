using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <param name="Heroes">Those who offer their passives.</param>
/// <param name="Title">An entry of the table.</param>
public sealed record SelectGodPassiveParam(List<int> Heroes, IGodBlessHandler Handler, string Title = "select_god_passive_tip", string TitleTable = "Keyword")
    : ViewParam<SelectGodPassiveParam>(ViewIndex.SelectGodPassiveView);

/// <summary>Lets the player choose a passive of one of the offered heroes, or a form of a hero.</summary>
public sealed class SelectGodPassiveView : FadingView, IViewWith<SelectGodPassiveParam>
{
    const int Panels = 3;
    const float PanelStep = 590, PanelsY = 44, ButtonsY = 44, SlotRadius = 30, FlyingRadius = 48;
    const double Flying = .5;

    readonly Heading txtTitle = new("", 46) { Place = new(0, 470) };
    readonly CharacterIconView _hero = new(40) { Anchor = Anchor.TopLeft, Place = new(30, -30), Blocks = false };
    readonly GodBlessingLayout _slots = new(SlotRadius) { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(126, -70) };
    readonly SkillSelectionContainer[] containers;
    readonly TextButton btnConfirm = new("", isCall: true)
    {
        Name = "Take blessing", Anchor = Anchor.Bottom, Place = new(0, ButtonsY - 8), Size = new(340, 92),
    };

    readonly TextButton rerollObj = new("", icon: MaterialIconKind.Refresh)
    {
        Name = "Reroll", Anchor = Anchor.BottomLeft, Place = new(40, ButtonsY - 20), Size = new(230, 72),
    };

    readonly TextButton _skip = new("", icon: MaterialIconKind.SkipNext) { Name = "Skip blessing", Size = new(230, 72) };
    readonly SkillMedal _flying = new(FlyingRadius) { Blocks = false, On = false };
    readonly GodPassiveChanger changer;

    IGodBlessHandler handler = null!;
    SkillSelectionElement? currentSelectingElement;
    int currentSelectCharacter;

    public SelectGodPassiveView() : base(darkness: .8f)
    {
        openAudio = "page_turn";
        containers = [.. Enumerable.Range(0, Panels).Select(_ => Add(new SkillSelectionContainer(this)))];
        Add(txtTitle, _hero, _slots, btnConfirm, rerollObj, _skip, _flying);
        Add(new RoundButton(MaterialIconKind.InformationVariant, 18)
        {
            Name = "Hero info", Anchor = Anchor.TopLeft, Place = new(80, -84), Clicked = OnClickInfo,
        });
        Add(changer = new(OnSelectSkillToSwap));
        btnConfirm.Clicked = OnConfirm;
        rerollObj.Clicked = OnReroll;
        _skip.Clicked = () => handler.OnSkip();
    }

    static int RunHero => WorldInformation.instance!.IdCharacter;

    public void OnSetup(SelectGodPassiveParam param)
    {
        handler = param.Handler;
        IngameUIController.instance.HideHeader();
        txtTitle.Text = new LocalText(param.TitleTable, param.Title).Text;
        btnConfirm.Caption.Text = Texts.General("select");
        rerollObj.Caption.Text = Texts.General("reroll");
        _skip.Caption.Text = Texts.General("skip");
        // When forms are offered, the buttons of the heroes need the space at the lower edge.
        (_skip.Anchor, _skip.Place) = handler.IsSelectForm ? (Anchor.TopRight, new Vector2(-40, -34)) : (Anchor.BottomRight, new(-40, ButtonsY - 20));
        _hero.Init(RunHero);
        _slots.Init(GodPassives.Held);
        changer.OnHide();
        ShowHeroes(param.Heroes);
    }

    public void OnSelect(int idCharacter, SkillSelectionElement element)
    {
        if (element.status == GodPassiveStatus.Locked) FlashNoti.OnShow(GameConfig.ADVENTURE_LOCALIZE_TABLE, "have_not_unlock_passive");
        if (element.status != GodPassiveStatus.Selectable || handler.IsSelectForm) return;
        currentSelectingElement?.Mark(false);
        element.Mark(true);
        currentSelectCharacter = idCharacter;
        currentSelectingElement = element;
        btnConfirm.On = true;
    }

    public void OnSelectForm(int idCharacter)
    {
        if (!GodPassives.IsAllowed(handler)) return;
        Interactable = false;
        handler.OnSelectedPassive(idCharacter);
        handler.OnFinishedSelect();
    }

    static void OnClickInfo() => PlayerInfomationPopup.Show(PlayerInfomationPopupParam.OfRunHero(RunHero));

    void ShowHeroes(List<int> heroes)
    {
        currentSelectingElement = null;
        btnConfirm.On = false;
        _flying.On = false;
        rerollObj.On = handler.IsRerollable;
        int count = Math.Min(Panels, heroes.Count);
        foreach (var (i, panel) in containers.Index())
        {
            (panel.On, panel.Place) = (i < count, new((i - (count - 1) / 2f) * PanelStep, PanelsY));
            if (!panel.On) continue;
            panel.Setup(heroes[i], handler.GetHeroLevel(heroes[i]), handler.IsSelectForm);
            panel.OnShow(i * Timing.CardInterval);
        }
    }

    void OnReroll() => AdsController.instance.RequestAds(new(placementName: "treeOfSoulsAds"), (result, _) =>
    {
        if (result == AdsResultType.SUCCESS && Active && handler.IsRerollable) ShowHeroes(handler.OnReroll());
    });

    void OnConfirm()
    {
        if (currentSelectingElement is not { } chosen || !GodPassives.IsAllowed(handler)) return;
        int slot = GodPassives.TryAdd(chosen.idPassive, currentSelectCharacter, handler);
        if (slot < 0) changer.Init(DataAdventureAPI.TryIgnoreLockedSkill(GodPassives.Held));
        else FlyToSlot(chosen, slot);
    }

    void FlyToSlot(SkillSelectionElement chosen, int slot)
    {
        Interactable = false;
        btnConfirm.On = false;
        _flying.On = true;
        _flying.Scale = new(1);
        AudioController.SPlayAudioCue("claim");
        _flying.Show(ResourceLoader.instance.GetPassiveIconCharacter(chosen.idPassive));
        _flying.ScreenPlace = _slots.GetSlotPos(slot);
        var goal = _flying.Place;
        _flying.ScreenPlace = chosen.IconPlace;
        _flying.TweenScale(SlotRadius / FlyingRadius, Flying);
        _flying.TweenPlace(goal, Flying).Ease(Eases.InOutCubic).OnCompleted(BaseGameplayMode.instance!.InThisRun(handler.OnFinishedSelect));
    }

    void OnSelectSkillToSwap(int held)
    {
        int wanted = currentSelectingElement!.idPassive;
        var pictures = ResourceLoader.instance;
        var border = pictures.GetIconAdditionalSkillBorder(1);
        PopupController.instance.ShowPopup(new ConfirmForgetSkillPopupParam(
            pictures.GetPassiveIconCharacter(held), pictures.GetPassiveIconCharacter(wanted), border, border, () => OnChangeGodPassive(wanted, held),
            "forgot_god_passive_notice", "no", "yes")
        { OldMeaning = HeroSkillInfomation.Explain(held), NewMeaning = HeroSkillInfomation.Explain(wanted) });
    }

    void OnChangeGodPassive(int newId, int oldId)
    {
        Interactable = false;
        GodPassives.Replace(oldId, newId, currentSelectCharacter, handler);
        handler.OnFinishedSelect();
    }
}
