using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>The booster of a run and the owned ones. The selected one has a description and a button that adds or removes it.</summary>
public sealed class AutoModeItemSelectGrid : Node
{
    const float Side = 96, Step = 108, FirstOwned = 150;

    readonly Cell _packed = new(Side + 12) { Name = "Packed", Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(0, -60) };
    readonly List<Cell> _cells = [];
    readonly Label emptyItemGO = new(Theme.Type.Note with { Size = 20 })
    {
        Anchor = Anchor.TopLeft,
        Pivot = Anchor.Left,
        Place = new(FirstOwned, -60),
        Size = new(430, Side),
        Align = Anchor.Left,
    };
    readonly Label txtItemDes = new(Theme.Type.Body) { Anchor = Anchor.TopLeft, Place = new(0, -134), Size = new(380, 110), Align = Anchor.TopLeft };
    readonly TextButton _button = new("") { Name = "Pack", Anchor = Anchor.TopRight, Place = new(0, -138), Size = new(190, 56) };
    int _selected;

    public AutoModeItemSelectGrid()
    {
        Add(_packed, emptyItemGO, txtItemDes, _button);
        foreach (var (entry, x) in ((string, float)[])[("expedition_packed", 0), ("expedition_owned", FirstOwned)])
            Add(new LocalLabel(Theme.Type.Note, new(GameConfig.GENERAL_LOCALIZE_TABLE, entry)) { Anchor = Anchor.TopLeft, Place = new(x, 24), Wraps = false });
    }

    /// <summary>Called with the booster for the run; 0 for none.</summary>
    public Action<int>? Chosen { get; set; }

    public void Deselect() => _selected = 0;

    public void SetupItem(int equipedItem)
    {
        var owned = AutoModeDataAPI.OwnedBoosters();
        if (!owned.Exists(item => item.id == _selected)) _selected = equipedItem;
        Item.AutoModeItem(equipedItem > 0 ? equipedItem : -1, 1).SetupUI(_packed, isShowAmount: false);
        (_packed.Interactable, _packed.Clicked) = (equipedItem > 0, () => Select(equipedItem));
        (emptyItemGO.On, emptyItemGO.Text) = (owned.Count == 0, Texts.General("expedition_no_boosters"));
        foreach (var (i, cell) in _cells.Use(owned.Count, () => Add(new Cell(Side) { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, ClickSound = "press" })))
        {
            owned[i].SetupUI(cell);
            cell.Name = $"Booster {owned[i].id}";
            cell.Place = new(FirstOwned + i * Step, -60);
            cell.IsLit = owned[i].id == _selected;
            cell.Clicked = () => Select(owned[i].id);
        }

        bool isPacked = _selected == equipedItem;
        txtItemDes.Text = _selected == 0 ? LocalizeUtility.GetCacheLocalizeString("no_auto_mode_item") : Describe(_selected);
        (_button.On, _button.Caption.Text) = (_selected > 0, Texts.General(isPacked ? "remove" : "equip"));
        (_button.Dye, _button.Clicked) = (isPacked ? Colour.Button : Colour.Deed, () => Chosen?.Invoke(isPacked ? 0 : _selected));

        void Select(int id)
        {
            _selected = id;
            SetupItem(equipedItem);
        }
    }

    static string Describe(int booster)
    {
        string name = AutoModeItem.GetRule(booster).GetTooltipData()!.HeaderText;
        string rule = LocalizeUtility.GetFormatedCacheLocalizeString("auto_mode_item_des", Texts.Compose($"{AutoModeRun.GetSuccessBaseItem(booster):0%}"));
        return Texts.Compose($"<b>{Tinted.Text(name, Colour.Lamp)}</b>\n{rule}");
    }
}
