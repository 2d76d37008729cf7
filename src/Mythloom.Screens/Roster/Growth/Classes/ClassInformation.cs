using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>The details of the class selected in the list: passives, cards, and all available actions.</summary>
public sealed class ClassInformation : Node
{
    public const float PanelWidth = 1000, PanelHeight = 884;

    const float PassiveWidth = (PanelWidth - Space.Wide) / 2, PassiveHeight = 150, PassiveTop = 156, ButtonHeight = 84;

    /// <summary>Opacity of a button that only says why it does nothing.</summary>
    const float Refusing = .55f;

    readonly SelectClassPopup _parent;
    readonly ClassIconView _icon = new(62) { Anchor = Anchor.TopLeft, Place = new(10, 0) };
    readonly Label _name = new(Theme.Type.Title) { Anchor = Anchor.TopLeft, Place = new(164, 10), Wraps = false };
    readonly Label _level = new(Theme.Type.Strong with { Size = 26 }) { Anchor = Anchor.TopLeft, Place = new(166, -58), Wraps = false };
    readonly Label _idea = new(Theme.Type.Body with { Size = 26, Colour = Colour.Lamp })
    {
        Anchor = Anchor.TopLeft, Place = new(166, -102), Size = new(PanelWidth - 166, 36), Align = Anchor.Left, Wraps = false, AutoSize = (Theme.Type.Smallest, 26),
    };
    readonly ClassPassiveInformationElement _main = new(new(PassiveWidth, PassiveHeight)), _sub = new(new(PassiveWidth, PassiveHeight));
    readonly ClassCards _cards = new(PanelWidth, .77f) { Anchor = Anchor.TopLeft, Place = new(0, -PassiveTop - PassiveHeight - Space.Large) };
    readonly CostProgress _books = new(600) { Anchor = Anchor.BottomLeft, Place = new(4, 18) };
    readonly Label _notice = new(Theme.Type.Heading) { Anchor = Anchor.BottomRight, Place = new(-70, 50), Wraps = false };
    readonly GrowButton upgradeBtn;
    readonly TextButton changeBtn, equipBtn, resetBtn;
    ConfigInitCardDeckRecord _dataRecord = new();
    bool _isLocked;

    public ClassInformation(SelectClassPopup parent)
    {
        (_parent, Size) = (parent, new(PanelWidth, PanelHeight));
        Add(_icon, _name, _level, _idea, _main, _sub, _cards, _books, _notice);
        Add(upgradeBtn = new GrowButton(OnUpgrade) { Name = "GrowClass", Anchor = Anchor.BottomRight, Place = new(0, 30), Size = new(360, ButtonHeight) });
        Add(new Row { Anchor = Anchor.TopRight, Place = new(0, -14), Spacing = Space.Large }.With(
            resetBtn = new TextButton("") { Name = "ResetClass", Size = new(160, 64), Clicked = OnReset },
            equipBtn = new TextButton("") { Name = "UnequipClass", Size = new(180, 64), Clicked = OnUnequipped },
            changeBtn = new TextButton("", icon: MaterialIconKind.SwapHorizontalBold)
            {
                Name = "ChangeClass", Size = new(200, 64), Dye = Colour.Deed, Clicked = OnChange,
            }));
    }

    public Node ChangeButton => changeBtn;

    public Node UpgradeButton => upgradeBtn;

    /// <summary>The slot that contains the class, or -1.</summary>
    int Slot => _parent.HeroData.GetSlotDeckByID(_dataRecord.id);

    int CurrentClassIDBySlotIndex => _parent.HeroData.currentEquipedClass[_parent.SlotIndex];

    public void OnShow(ConfigInitCardDeckRecord cardDeckRecord, bool isLocked, bool isClassBanned)
    {
        bool hasGrown = On && cardDeckRecord.RootId == _dataRecord.RootId && (cardDeckRecord.Level > _dataRecord.Level || _isLocked && !isLocked);
        _dataRecord = cardDeckRecord;
        _isLocked = isLocked;
        On = true;
        _icon.Init(cardDeckRecord.RootId, isLocked ? 0 : cardDeckRecord.Level);
        (_name.Text, _level.Text) = (cardDeckRecord.Name, isLocked ? Texts.General("class_locked") : ClassBooks.LevelText(cardDeckRecord.Level));
        _idea.Text = cardDeckRecord.Idea;
        ShowPassive(_main, isMain: true, hasGrown);
        ShowPassive(_sub, isMain: false, hasGrown);
        _cards.Show(cardDeckRecord.baseCard, cardDeckRecord.initCardPool);
        ShowPrice(isClassBanned, hasGrown);
        ShowButtonHandle(isClassBanned);
        if (hasGrown) _icon.PlayUpgrade();
    }

    public void OnHide() => On = false;

    public void OnUpgrade() => ((ISelectClass)_parent).TryGrow(_dataRecord, _isLocked);

    public void OnReset()
    {
        var record = _dataRecord;
        PopupController.instance.ShowPopup(new NoticeClassPopupParam(() => _parent.OnReset(record),
            Texts.General("reset_class_non_buff", RomanNumberUtility.IntToRoman(1)), record));
    }

    /// <summary>Asks for confirmation if the main class changes, because it determines the starting cards.</summary>
    public void OnChange()
    {
        bool isMainChanged = (_parent.SlotIndex == 0 || Slot == 0) && CurrentClassIDBySlotIndex > 0;
        bool isAskedElsewhere = _parent.GameMode != GameMode.None && FeatureUnlockAPI.IS_UNLOCK_DUNGEON;
        if (!isMainChanged || isAskedElsewhere || PopupController.instance.GetPopup<NoticeClassPopup>(PopupIndex.NoticeClassPopup)!.Remind)
        {
            Change();
            return;
        }
        string shown = _dataRecord.Name, inSlot = ClassBooks.Record(CurrentClassIDBySlotIndex).Name;
        string question = Slot == 0 ? Texts.General("switch_main_class", shown, inSlot) : Texts.General("switch_main_class", inSlot, shown);
        PopupController.instance.ShowPopup(new NoticeClassPopupParam(Change, question));
    }

    public void OnUnequipped()
    {
        if (Slot == 0) FlashNoti.OnShow("cannot_swap_main_class");
        else _parent.OnUnEquipped(_dataRecord);
    }

    void Change()
    {
        bool isDone = Slot >= 0 ? _parent.OnSwap(_parent.SlotIndex, _dataRecord.id) : _parent.OnChangeClass(_dataRecord);
        if (!isDone) return;
        AudioController.instance.PlayAudioCue("gem_attached");
        _icon.PlayUpgrade();
    }

    /// <summary>Places the passive for the selected slot on the left, and lights it if it would apply. A main class has both passives.</summary>
    void ShowPassive(ClassPassiveInformationElement passive, bool isMain, bool hasGrown)
    {
        bool isMainSlot = _parent.SlotIndex == 0;
        passive.Anchor = Anchor.Top;
        passive.Pivot = Anchor.Centre;
        passive.Place = new Vector2((isMain == isMainSlot ? -1 : 1) * (PassiveWidth + Space.Wide), -2 * PassiveTop - PassiveHeight) / 2;
        passive.Init(_dataRecord, isMain, Texts.General(isMain ? "as_main_class" : "in_any_slot"), isLit: !_isLocked && (isMainSlot || !isMain));
        if (hasGrown) passive.Pop(1.08f);
    }

    void ShowPrice(bool isBanned, bool hasGrown)
    {
        upgradeBtn.On = !isBanned && !_dataRecord.IsMaxLevel;
        _notice.Text = upgradeBtn.On ? "" : Texts.General(isBanned ? "class_banned" : "reached_limited");
        if (!upgradeBtn.On)
        {
            _books.ShowComplete(Item.ClassShard(_dataRecord.RootId, _dataRecord.BooksHeld));
            return;
        }
        _books.Show(_dataRecord.Price(_isLocked), _dataRecord.BooksHeld, hasGrown);
        upgradeBtn.Show(Texts.General(_isLocked ? "unlock" : "upgrade_btn"), _dataRecord.CanPay(_isLocked));
    }

    void ShowButtonHandle(bool isBanned)
    {
        bool isUsable = !_isLocked && !isBanned;
        bool leavesMainEmpty = Slot == 0 && CurrentClassIDBySlotIndex < 1, changesNothing = Slot == _parent.SlotIndex || Slot > 0 && _parent.SlotIndex > 0;
        resetBtn.On = isUsable && _dataRecord.Level > 1;
        (equipBtn.On, equipBtn.Alpha) = (Slot >= 0, Slot == 0 ? Refusing : 1);
        changeBtn.On = isUsable && !leavesMainEmpty && !changesNothing;
        (resetBtn.Caption.Text, equipBtn.Caption.Text) = (Texts.General("reset_class"), Texts.General("unequip_class"));
        changeBtn.Caption.Text = Texts.General(Slot >= 0 ? "swap" : "change");
    }
}
