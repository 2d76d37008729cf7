using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Library;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Decks;

/// <summary>The library's tab with custom decks.</summary>
sealed class CustomDeckManager : LibraryContentManager, ICustomDeckManager
{
    public const int TabIndex = 1;

    static readonly string SeenPath = $"{DataPath.PLAYER_INFO}/{nameof(PlayerInfo.isFirstTimeSeeingCustomDeck)}";

    readonly CustomDeckContainer container;
    readonly Label _count = new(Theme.Type.Strong with { Size = 24 }) { Wraps = false };
    readonly Label _advice = new(Theme.Type.Body with { Size = 28, Colour = Colour.Muted }, Texts.General("no_own_deck"))
    {
        Anchor = Anchor.Top, Place = new(0, -720), Size = new(1000, 140), Align = Anchor.Centre,
    };

    public CustomDeckManager()
    {
        Add(container = new CustomDeckContainer(this, CustomDeckInfoPopup.ViewType.Edit).Inset(30, Top, 20, 0), _advice);
        Tools.Add(_count, Filter("errored_decks", isOn => container.KeepsErroredOnly = isOn),
            Filter("favorite_decks", isOn => container.KeepsFavoritesOnly = isOn));

        FilterToggle Filter(string caption, Action<bool> set) => new(Texts.General(caption)) { Name = caption, Changed = set + (_ => container.ReloadData()) };
    }

    /// <summary>Whether the tab has not been opened since custom decks were unlocked.</summary>
    public static bool IsNew => DataAPIController.GetData<bool>(SeenPath);

    public override string Key => "custom_deck";

    public override void OnShow()
    {
        if (IsNew) DataAPIController.SetData(false, SeenPath);
        foreach (var filter in Tools.Children.OfType<FilterToggle>()) filter.SetSilently(false);
        (container.KeepsErroredOnly, container.KeepsFavoritesOnly) = (false, false);
        container.ReloadData();
    }

    public List<CustomDeckUIElementData> GetData()
    {
        var decks = DeckLists.ForLibrary();
        _count.Text = Texts.General("deck_count", decks.Count, ConfigController.ConfigCustomDeck.maxDeck);
        _advice.On = decks.Count == 0 && !container.IsFiltered;
        return decks;
    }

    public void CreateDeck() => EditDeck(-1);

    public void EditDeck(int deckId) =>
        ViewController.instance.OnSwitchView(new CustomDeckViewData(deckId, -1, TabIndex, null));

    public void DeleteDeck(int deckId)
    {
        DataCustomDeckAPI.DeleteDeck(deckId);
        container.ReloadData();
    }

    /// <summary>Does nothing, because the library has no selected hero; its popup does not offer this action.</summary>
    public void UseDeck(int deckId) { }
}
