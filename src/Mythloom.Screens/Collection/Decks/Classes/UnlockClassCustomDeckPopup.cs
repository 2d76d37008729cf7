using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Heroes;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Home;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Shop;
using Mythloom.Screens.Theme;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>Lists the classes of a deck that the hero has not unlocked, and unlocks them one by one or all at once.</summary>
public sealed class UnlockClassCustomDeckPopup : PanelPopup, ISelectClass
{
    readonly Label _title = new(Theme.Type.Body with { Size = 26 }) { Anchor = Anchor.Top, Place = new(0, -64), Size = new(760, 90), Align = Anchor.Centre };
    readonly Row _row = new() { Anchor = Anchor.Top, Place = new(0, -176), Spacing = Space.Wide };
    readonly List<ClassSelectionUIElement> _cells = [];
    readonly ClassInfoPopup _information;
    readonly GrowButton _unlockAll;
    UnlockClassPopupParam _param = null!;

    public UnlockClassCustomDeckPopup() : base(new(900, 590), "unlock_classes")
    {
        Panel.Add(_title, _row, new Row { Anchor = Anchor.Bottom, Place = new(0, Space.Huge), Spacing = Space.Wide }.With(
            new TextButton(Texts.General("get_books")) { Name = "GetBooks", Clicked = OnClickGetBooks },
            _unlockAll = new(UnlockAll, MaterialIconKind.LockOpenVariant) { Name = "UnlockAll", Size = new(300, 68) }));
        Add(_information = new(this, OnClickGetBooks, Reload));
    }

    public override void OnSetup(IPopupParam? param) => _param = (UnlockClassPopupParam)param!;

    public override void OnShowPopup()
    {
        base.OnShowPopup();
        Reload();
    }

    /// <summary>Opens the tab of class books in the shop, if there is one. The buttons use Anansi's hall instead, where books are sold.</summary>
    [UnusedByGame]
    public void OnGotoTomeShop()
    {
        Hide();
        ViewController.instance.OnSwitchView(new IAPShopParam("tome_tab") { Return = _param.Shortcut?.GetViewParam() });
    }

    public void OnUnlockClass(int idUnlock) => DataInventoryAPI.UnlockClass(idUnlock, _param.idCharacter);

    public void OnUpgrade(ConfigInitCardDeckRecord record) => new HeroClassEditor(OwnedHeroes.Copy(_param.idCharacter)).Upgrade(record);

    public void OnSelect(ClassSelectionUIElement element, ConfigInitCardDeckRecord recordData) => _information.OnShow(recordData);

    public void OnSelectUpgrade(ConfigInitCardDeckRecord record) => _information.OnShow(record);

    /// <summary>Does nothing, because this popup offers no reset.</summary>
    public void OnReset(ConfigInitCardDeckRecord record) { }

    void Reload()
    {
        var missing = HeroDecks.MissingClasses(_param.idCharacter, _param.deckId);
        if (missing.Count == 0)
        {
            Hide();
            _param.OnUnlockAllCallback?.Invoke();
            return;
        }
        _title.Text = Texts.General("unlock_class_custom_deck_des", CharacterNameLocalizer.GetCharacterNameLocalized(_param.idCharacter));
        foreach (var (i, cell) in _cells.Use(missing.Count, () => _row.Add(new ClassSelectionUIElement(this)))) cell.SetupUIToUnlock(missing[i]);
        _unlockAll.Show(Texts.General("unlock_all_classes"), missing.TrueForAll(static record => record.CanPay(isLocked: true)));
    }

    void UnlockAll()
    {
        if (!HeroDecks.TryUnlockAll(_param.idCharacter, _param.deckId))
        {
            FlashNoti.OnShow("not_enough_material");
            return;
        }
        AudioController.SPlayAudioCue("unlock");
        Reload();
    }

    /// <summary>Opens Anansi's hall above this popup.</summary>
    void OnClickGetBooks()
    {
        _information.Close();
        Gates.Merchant.TryEnter(new(() =>
        {
            if (Active) Reload();
        }, MysteriousMerchantPopup.ClassShopIndex));
    }
}
