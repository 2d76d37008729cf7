using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Library;

/// <summary>The tab that lists every card of the game.</summary>
sealed class CardLibraryManager : LibraryContentManager
{
    readonly CardCollectionContainer<CardLibraryElement> cardContainer;

    public CardLibraryManager()
    {
        FilterController filter = Overlay.Add(new FilterController(OfferedClasses, hasGems: false));
        cardContainer = Add(new CardCollectionContainer<CardLibraryElement>(filter, static () => new(OnClickCard), Show).Inset(30, Top, 20, 0));
        Label count = new(Theme.Type.Strong with { Size = 24 }) { Wraps = false };
        Tools.Add(count, filter.Opener);
        cardContainer.Reloaded += () => count.Text = FeatureUnlockAPI.IS_UNLOCK_DUNGEON && cardContainer.Shown.Any(IsCollected)
            ? Texts.General("cards_collected", cardContainer.Shown.Count(static card => card.amount > 0), cardContainer.Shown.Count(IsCollected))
            : Texts.General("card_count", cardContainer.GetFilterResult(static cards => cards.Count));

        static void Show(CardLibraryElement cell, CardCollectionData card) =>
            cell.Init(card, isMissing: card.amount == 0 && FeatureUnlockAPI.IS_UNLOCK_DUNGEON && IsCollected(card));
    }

    public override string Key => "card_library";

    static IEnumerable<ConfigCardDataRecord> Listed => ConfigController.ConfigCardData.Records.Where(static card => !card.isHidedInCardLibrary);

    public override void OnShow()
    {
        var owned = DataCustomDeckAPI.Stacks().ToLookup(static stack => stack.id, static stack => stack.amount);
        cardContainer.OnSetup([.. Listed.Select(card => new CardCollectionData(card.id, 0, AmountMath.Total(owned[card.id])))]);
    }

    /// <summary>Curses and other cards that exist only during runs never count as missing.</summary>
    static bool IsCollected(CardCollectionData card) =>
        card.amount > 0 || DataCustomDeckAPI.IsColourless(card.id) || DataCustomDeckAPI.GetClassByCardId(card.id) != 0;

    /// <summary>All classes, followed by colourless cards and the two groups of curses if the list contains any.</summary>
    static IEnumerable<int> OfferedClasses() =>
        FilterController.AllClasses.Concat(((int[])[FilterGroup.Colourless, 6, 7]).Intersect(Listed.Select(FilterGroup.ClassOf)));

    static void OnClickCard(CardCollectionData card) =>
        PopupController.instance.ShowPopup(new CardInfoPopupParam(new CardInHandData(card.id)));
}
