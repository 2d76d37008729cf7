using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>A class of a deck with its passives and its price in books, and a button that unlocks or upgrades it.</summary>
sealed class ClassInfoPopup : InnerPopup
{
    readonly ClassIconView _icon = new(62) { Anchor = Anchor.Top, Place = new(0, -66) };
    readonly ClassPassiveInformationElement _main = new(new(470, 170)), _sub = new(new(470, 170));
    readonly CostProgress _books = new(620) { Anchor = Anchor.Bottom, Place = new(0, 140) };
    readonly Label _maxLevel = new(Theme.Type.Heading, Texts.General("reached_limited")) { Wraps = false };
    readonly GrowButton _grow;
    readonly Action _closed;
    ConfigInitCardDeckRecord _record = new();
    bool _isLocked;

    public ClassInfoPopup(ISelectClass parent, Action more, Action closed) : base(new(1060, 690), "")
    {
        _closed = closed;
        Panel.Add(_icon, new Row { Anchor = Anchor.Top, Place = new(0, -236), Spacing = Space.Large }.With(_main, _sub), _books);
        AddButtons(new TextButton(Texts.General("get_books")) { Name = "MoreBooks", Clicked = more }, _maxLevel, _grow = new(() =>
        {
            if (!parent.TryGrow(_record, _isLocked)) return;
            OnSetup(_isLocked ? _record : ClassBooks.Record(_record.idNextLevel), isLocked: false);
            _icon.PlayUpgrade();
        })
        { Name = "GrowClass", Size = new(280, 68) });
    }

    public void OnShow(ConfigInitCardDeckRecord record)
    {
        OnSetup(record, isLocked: true);
        Open();
    }

    public override void Hide()
    {
        Close();
        _closed();
    }

    protected override void WriteTexts() => Panel.Title = _record.Name;

    void OnSetup(ConfigInitCardDeckRecord record, bool isLocked)
    {
        _record = record;
        _isLocked = isLocked;
        _maxLevel.On = record.IsMaxLevel;
        _grow.On = !record.IsMaxLevel;
        _icon.Init(record.RootId, isLocked ? 0 : record.Level);
        _main.Init(record, isMainClass: true, Texts.General("as_main_class"), isLit: !isLocked);
        _sub.Init(record, isMainClass: false, Texts.General("in_any_slot"), isLit: !isLocked);
        _grow.Show(Texts.General(isLocked ? "unlock" : "upgrade_btn"), record.CanPay(isLocked));
        if (record.IsMaxLevel) _books.ShowComplete(Item.ClassShard(record.RootId, record.BooksHeld));
        else _books.Show(record.Price(isLocked), record.BooksHeld);
    }
}
