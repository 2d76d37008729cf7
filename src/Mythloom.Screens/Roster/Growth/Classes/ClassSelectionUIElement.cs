using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Growth;

/// <summary>A class in the list, with the hero's level in it.</summary>
public sealed class ClassSelectionUIElement : Button
{
    public const float ElementWidth = 216, ElementHeight = 256;

    readonly Surface _plate = new(static size => new Plate(size));
    readonly ClassIconView _icon = new(58) { Place = new(0, 40) };
    readonly Label _name = new(Theme.Type.Carved(30))
    {
        Place = new(0, -62), Size = new(ElementWidth - Space.Large, 56), Align = Anchor.Centre, Wraps = false, AutoSize = (20, 30),
    };
    readonly Label _role = new(Theme.Type.Note) { Place = new(0, -98), Wraps = false };
    readonly NewsMark noti = new(isReward: false) { Anchor = Anchor.TopRight, Place = new(-12, -12) };
    readonly RoundButton _upgrade = new(MaterialIconKind.ArrowUpBold, 22, Colour.Good)
    {
        Name = "UpgradeShortcut", Anchor = Anchor.TopRight, Place = new(-10, -10),
    };
    SKColor? _light;

    public ClassSelectionUIElement(ISelectClass manager) : this()
    {
        Clicked = () => manager.OnSelect(this, Data);
        _upgrade.Clicked = () => manager.OnSelectUpgrade(Data);
    }

    /// <summary>For a list in which classes are only selected. The name also uses the space of the role.</summary>
    public ClassSelectionUIElement(Action<ConfigInitCardDeckRecord> selected) : this()
    {
        Clicked = () => selected(Data);
        (_name.Style, _name.AutoSize) = (Theme.Type.Carved(36), (20, 36));
    }

    ClassSelectionUIElement()
    {
        Size = new(ElementWidth, ElementHeight);
        ClickSound = "tab";
        HoverSound = "hover";
        Motion = new AdvanceButtonMotion(Add(new Node { Fill = true }.With(_plate, _icon, _name, _role, noti, _upgrade)));
    }

    public new enum State { Normal = 0, Equipped = 1, Locked = 2 }

    public ConfigInitCardDeckRecord Data { get; private set; } = new();

    public State state { get; private set; }

    public int RootClassID => Data.RootId;

    public bool IsSelected { set => _plate.Show(size => new Plate(size, _light, value)); }

    /// <param name="slotIndex">The slot for which a class is selected.</param>
    public void SetData(PlayerHeroData hero, ConfigInitCardDeckRecord record, int slotIndex, bool isBanned)
    {
        bool isLocked = !hero.listUnlockedClasses.Contains(record.id);
        int slot = hero.GetSlotDeckByID(record.id);
        (Data, Name) = (record, $"Class{record.RootId}");
        state = isLocked ? State.Locked : slot == slotIndex ? State.Equipped : State.Normal;
        _light = isLocked || isBanned ? null : Soul.OfClass(record.id).Key;
        _icon.Init(record.RootId, isLocked ? 0 : record.Level);
        (_name.Text, _name.Alpha) = (record.Name, isLocked ? .6f : 1);
        _role.Text = isBanned ? Tinted.Text(Texts.General("class_banned"), Colour.Bad)
            : slot >= 0 ? Tinted.Text(Texts.General(slot == 0 ? "main_class" : "sub_class"), Colour.Lamp)
            : isLocked ? Texts.General("class_locked") : "";
        bool canGrow = !isBanned && record.CanPay(isLocked);
        (noti.On, _upgrade.On) = (canGrow && isLocked, canGrow && !isLocked);
    }

    /// <summary>Shows a class for a deck: without a level and never locked.</summary>
    /// <param name="slot">The slot of the deck that contains it, or -1.</param>
    public void SetupUIToCustomDeck(ConfigInitCardDeckRecord record, int slot, bool isSelected, bool isBanned)
    {
        ShowForDeck(record, isLocked: false, isBanned ? Tinted.Text(Texts.General("class_banned"), Colour.Bad)
            : slot < 0 ? "" : Tinted.Text(Texts.General(slot == 0 ? "main_class" : "sub_class"), Colour.Lamp));
        if (isBanned) _light = null;
        (state, IsSelected) = (slot < 0 ? State.Normal : State.Equipped, isSelected);
    }

    /// <summary>Shows a locked class with the number of owned and required books.</summary>
    public void SetupUIToUnlock(ConfigInitCardDeckRecord record)
    {
        string held = Tinted.Text(record.BooksHeld, record.CanPay(isLocked: true) ? Colour.Lamp : Colour.Unaffordable);
        ShowForDeck(record, isLocked: true, Texts.General("books_held", held, record.requiredShard));
        (state, IsSelected) = (State.Locked, false);
    }

    void ShowForDeck(ConfigInitCardDeckRecord record, bool isLocked, string role)
    {
        Data = record;
        Name = $"Class{record.RootId}";
        _light = Soul.OfClass(record.id).Key;
        noti.On = false;
        _upgrade.On = false;
        _name.Text = record.Name;
        _role.Text = role;
        _role.Style = Theme.Type.Note with { Size = 24 };
        _icon.Init(record.RootId, isLocked ? 0 : 1);
        _icon.HideLevel();
        (_name.Place, _role.Place) = (new(0, role == "" ? -74 : -58), new(0, -104));
    }
}
