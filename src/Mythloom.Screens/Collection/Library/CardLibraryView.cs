using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Decks;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Library;

/// <param name="Tab">The index of the tab that is opened.</param>
public sealed record CardLibraryParam(int Tab) : ViewParam<CardLibraryParam>(ViewIndex.CardLibraryView);

/// <summary>Tabs with the player's cards, his custom decks, and all cards of the game. The first two tabs are unlocked together with the dungeons.</summary>
public sealed class CardLibraryView : GrowthView, IViewWith<CardLibraryParam>
{
    const int CollectionTab = 0, LibraryTab = 2;

    readonly LibraryContentManager[] contents = [new CardCollectionManager(), new CustomDeckManager(), new CardLibraryManager()];
    readonly Tabs toggles = new(270, isColumn: false) { Anchor = Anchor.TopLeft, Place = new(70, -108) };
    readonly CurrencyUIHeader spirit = new(CurrencyType.CardSpirit) { Anchor = Anchor.TopRight, Pivot = Anchor.Right, Place = new(-130, -42) };

    public CardLibraryView()
    {
        Page.Add(new Hall());
        Page.With(contents).Add(toggles);
        Add(spirit, new RoundButton(MaterialIconKind.Help, 30)
        {
            Name = "Help", Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-60, -46), Clicked = OnClickInfo,
        });
        foreach (var tab in contents)
        {
            toggles.AddTab(Texts.General(tab.Key)).Name = tab.Key;
            Add(tab.Overlay);
        }
        toggles.Changed = OnSwitchTab;
    }

    /// <summary>Grants the cards of newly unlocked classes, and then shows classes and cards.</summary>
    public static void ClaimClassCards()
    {
        if (!HeroDecks.CheckCardRewardClaimable(out var cards, out var classes)) return;
        ConfirmUnlockClassPopupParam granted = new(classes, ShowCards)
        {
            Title = "class_cards_granted", Explanation = "class_cards_granted_des", ShowsCards = true,
        };
        PopupController.instance.ShowPopup(granted);

        void ShowCards() => PopupController.instance.ShowPopup(new RewardPopupParam(cards, null, null));
    }

    public override void OnSetup() => OnSetup(new CardLibraryParam(CollectionTab));

    public void OnSetup(CardLibraryParam param)
    {
        bool hasDecks = spirit.On = FeatureUnlockAPI.IS_UNLOCK_DUNGEON;
        ClaimClassCards();
        toggles.SetShown(CollectionTab, hasDecks);
        toggles.SetShown(CustomDeckManager.TabIndex, hasDecks);
        toggles[CustomDeckManager.TabIndex].IsDotOfReward = false;
        toggles[CustomDeckManager.TabIndex].HasDot = CustomDeckManager.IsNew;
        foreach (var content in contents) content.On = content.Overlay.On = false;
        StartRoutine(SelectNextFrame(!hasDecks ? LibraryTab : Math.Clamp(param.Tab, 0, contents.Length - 1)));
    }

    public override void OnBack() => ViewController.instance.OnSwitchView(ViewIndex.HomeView);

    /// <summary>Fills the tab one frame later, because both in the same frame would take too long.</summary>
    IEnumerator<Wait> SelectNextFrame(int tab)
    {
        yield return Wait.EndOfFrame;
        yield return Wait.NextFrame;
        toggles.Select(tab);
    }

    void OnSwitchTab(int index)
    {
        foreach (var (i, tab) in contents.Index()) tab.On = tab.Overlay.On = i == index;
        Title = Texts.General(contents[index].Key);
        contents[index].OnShow();
        toggles[index].HasDot = false;
    }

    void OnClickInfo()
    {
        // No tab is selected during the first frames.
        if (contents.ElementAtOrDefault(toggles.Selected) is { } tab)
            PopupController.instance.ShowPopup(HelpPopupParam.GeneralPopupParam($"{tab.Key}_info"));
    }
}
