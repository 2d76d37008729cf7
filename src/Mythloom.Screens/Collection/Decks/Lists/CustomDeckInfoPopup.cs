using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Library;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>The details of a deck with its cards and problems. It renames the deck itself; its manager handles using, editing and deleting.</summary>
public sealed class CustomDeckInfoPopup : PanelPopup
{
    const float Left = 290, ColumnWidth = 480, CardsMargin = 64, FullHeight = 900, SampleHeight = 780, PencilSize = 28;

    readonly DeckUIContainer _badge = new() { Anchor = Anchor.Top, Place = new(0, -96) };
    readonly CardCustomDeckPreview _cards = new(OnClickCardDeckIcon);
    readonly InputField _nameField = new(DeckLists.MaxNameLength, 28) { Anchor = Anchor.Top, Place = new(0, -12), Size = new(ColumnWidth - 40, 60) };
    readonly Label _name = new(Theme.Type.Strong with { Size = 32 }) { Anchor = Anchor.Top, Place = new(0, -18), Wraps = false, IsPlain = true };
    readonly Label _classes = new(Theme.Type.Label) { Anchor = Anchor.Top, Place = new(0, -412), Wraps = false };
    readonly Label _idea = new(Theme.Type.Body with { Size = 25 })
    {
        Anchor = Anchor.Top, Place = new(0, -470), Size = new(ColumnWidth - 40, 150), Align = Anchor.Top, AutoSize = (Theme.Type.Smallest, 25),
    };

    readonly FilterToggle _favourite = new(Texts.General("favorite_deck")) { Name = "Favourite", Anchor = Anchor.Top, Place = new(0, -462) };
    readonly Label _errors = new(Theme.Type.Strong with { Colour = Colour.Unaffordable })
    {
        Anchor = Anchor.Top, Place = new(0, -532), Size = new(ColumnWidth, 150), Align = Anchor.Top, AutoSize = (Theme.Type.Smallest, 22),
    };

    readonly Row _buttons = new() { Anchor = Anchor.Bottom, Spacing = Space.Wide };
    readonly TextButton _use, _edit, _delete;
    readonly DarkButton _cannotUse = new(Texts.General("use"), null, static () => Texts.General("cannot_use_deck"));
    CustomDeckInfoPopupParam _param = null!;
    bool isDirty;

    public CustomDeckInfoPopup() : base(new(1360, FullHeight), "deck_title", closesBeside: true)
    {
        _nameField.Add(new Icon(MaterialIconKind.Pencil, PencilSize, Colour.Muted) { Anchor = Anchor.Right, Place = new(-Space.Medium, 0), Blocks = false });
        _nameField.Input.Name = "DeckName";
        _nameField.Input.Inset(Space.Huge / 2, 0, PencilSize + 2 * Space.Medium, 0);
        _nameField.Input.Ended = OnClickRenameShortcut;
        _favourite.Changed = OnToggleChange;
        Panel.Add(new Node { Anchor = Anchor.TopLeft, Place = new(Left, -66), Size = default }.With(
            _nameField, _name, _badge, _classes, _idea, _favourite, _errors));
        Panel.Add(_cards.Inset(2 * Left, 70, CardsMargin, 140));
        Panel.Add(_buttons.With(
            _delete = new(Texts.General("delete_deck"), icon: MaterialIconKind.Delete)
            {
                Name = "DeleteDeck", Dye = Colour.Danger, Clicked = OnClickDeleteDeck,
            },
            _edit = new(Texts.General("edit_deck"), icon: MaterialIconKind.Pencil) { Name = "EditDeck", Clicked = () => HideAnd(Manager.EditDeck) },
            _use = new("", isCall: true) { Name = "UseDeck", Clicked = () => HideAnd(Manager.UseDeck) }, _cannotUse));
    }

    [Flags]
    public enum ViewType { ViewOnly = 0, Edit = 2, Use = 4, Both = Edit | Use, Sample = 8 }

    CustomDeckData Deck => _param.Data.data;

    ICustomDeckInfoManager Manager => _param.Manager!;

    public override void OnSetup(IPopupParam? param)
    {
        if (param is not CustomDeckInfoPopupParam shown) return;
        _param = shown;
        bool isSample = shown.ViewType == ViewType.Sample, isEditable = shown.ViewType.HasFlag(ViewType.Edit) && !Deck.isDefault;
        bool offersUse = isSample || shown.ViewType.HasFlag(ViewType.Use);
        _nameField.On = isEditable;
        _favourite.On = isEditable;
        _edit.On = isEditable;
        _delete.On = isEditable;
        _name.On = !isEditable;
        (_use.On, _cannotUse.On) = (offersUse && !shown.Data.HasError, offersUse && shown.Data.HasError);
        _name.Text = Deck.name;
        _nameField.Text = Deck.name;
        _use.Caption.Text = Texts.General(isSample ? "apply_btn" : "use");
        (_classes.Text, _errors.Text) = (NamesOf(Deck.classes), Texts.Join("\n", ErrorLines(shown.Data)));
        _favourite.SetSilently(Deck.isFavorite);
        _badge.SetupUI(Deck.classes, Deck.isFavorite, shown.Data.HasError);
        Panel.Height = isSample ? SampleHeight : FullHeight;
        // The only button of a sample stands below its cards.
        _buttons.Place = new(isSample ? (2 * Left - CardsMargin) / 2 : 0, Space.Huge);
        _idea.On = isSample;
        if (isSample) ShowSample();
        else _cards.OnShow(DataCustomDeckAPI.ConvertDataDictionaryToList(Deck.cards));
    }

    public override void OnHidePopup(Action callback)
    {
        // Ends typing, which saves the name.
        if (Keyboard.Focus == _nameField.Input) Keyboard.Focus = null;
        if (isDirty) _param.OnClose?.Invoke();
        isDirty = false;
        base.OnHidePopup(callback);
    }

    static string NamesOf(IEnumerable<int> classes) => Texts.Join(", ", classes.Where(static id => id > 0).Select(static id => ClassBooks.Record(id).Name));

    /// <summary>Leaves out missing cards, which are shown in the list of cards.</summary>
    static IEnumerable<string> ErrorLines(CustomDeckUIElementData entry)
    {
        var errors = entry.errorType;
        if (errors.HasFlag(CustomDeckErrorType.ContainClassBanned)) yield return Texts.General("contain_class_banned", NamesOf(entry.listBannedClassEquipped));
        if (errors.HasFlag(CustomDeckErrorType.ContainClassNotUnlocked)) yield return Texts.General("contain_class_not_unlocked");
        if (errors.HasFlag(CustomDeckErrorType.NotEnoughSlotUnlocked)) yield return Texts.General("not_enough_class_slot");
    }

    static void OnClickCardDeckIcon(CardCollectionData card) =>
        PopupController.instance.ShowPopup(new CardCollectionInfoPopupParam(card));

    void ShowSample()
    {
        _cards.ShowSample(DataCustomDeckAPI.GetSampleCardCollectionData(Deck.id, out bool hasCardNotOwn, out var sample), hasCardNotOwn);
        // A class's starting deck shows the idea of the class itself.
        _idea.Text = sample.name == "first" ? ClassBooks.Record(sample.classId).Idea : Texts.General($"{sample.name}_class_deck_des");
    }

    void OnClickRenameShortcut(string newName)
    {
        _nameField.Text = DeckLists.CleanName(newName, Deck.name);
        if (_nameField.Text == Deck.name) return;
        DataCustomDeckAPI.RenameCustomDeck(Deck.id, Deck.name = _nameField.Text);
        isDirty = true;
    }

    void OnToggleChange(bool isFavorite)
    {
        DataCustomDeckAPI.SetFavoriteDeck(Deck.id, isFavorite);
        _badge.SetupUI(Deck.classes, isFavorite, _param.Data.HasError);
        isDirty = true;
    }

    void OnClickDeleteDeck() => Message.Show(CommonPopupParam.ConfirmPopup(() => HideAnd(Manager.DeleteDeck), "delete_deck_question"));

    void HideAnd(Action<int> action)
    {
        Hide();
        action(Deck.id);
    }
}
