using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The five slots of the wishlist and the heroes that can be chosen. Each change is saved at once; the button activates the wishlist.</summary>
public sealed class WishlistPopup : PanelPopup
{
    const string SORT_KEY = "wishlist_sort_id";
    const int HeroesPerRow = 7, MostRows = 2;
    const float BaseHeight = 484, RowHeight = 226;

    readonly Row _slots = new() { Anchor = Anchor.Top, Place = new(0, -130), Spacing = Space.Wide };
    readonly List<GachaPoolCell> decks = [];
    readonly FieldDropdown sortingDropdown = new() { Anchor = Anchor.BottomLeft, Place = new(60, 46), Size = new(250, 56) };
    readonly Label _hint = new(Theme.Type.Body)
    {
        Anchor = Anchor.Top, Place = new(0, -66), Size = new(1200, 40), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, 24),
    };
    readonly TextButton _confirm = new("", isCall: true) { Name = "Confirm wishlist", Anchor = Anchor.Bottom, Place = new(0, 36), Size = new(340, 80) };
    readonly ScrollGrid<GachaPoolCell> _heroes;
    WishlistPopupParam data = null!;
    List<int> _sorted = [];

    public WishlistPopup() : base(new(1320, 900), "wishlist")
    {
        _heroes = new(GachaPoolCell.Room, static () => new(), (cell, i) => Show(cell, _sorted[i], "Wish", data.GetSlotDeckByID(_sorted[i]) >= 0))
        {
            Anchor = Anchor.Bottom, Place = new(14, 130), Size = new(1220, RowHeight),
        };
        (sortingDropdown.Changed, _confirm.Clicked) = (SetOrder, OnConfirmWishlist);
        Panel.Add(_hint, _slots, new Picture(Colour.Brass.Fade(.5f)) { Anchor = Anchor.Top, Place = new(0, -340), Size = new(1160, 2) });
        Panel.Add(_heroes, sortingDropdown, _confirm);
    }

    public override void OnSetup(IPopupParam? param)
    {
        data = param as WishlistPopupParam ?? WishlistPopupParam.PremiumWishlistParam();
        _heroes.Height = RowHeight * Math.Clamp((data.pool.Count + HeroesPerRow - 1) / HeroesPerRow, 1, MostRows);
        Panel.Height = BaseHeight + _heroes.Height;
        (_hint.Text, _confirm.Caption.Text) = (Texts.General("wishlist_des"), Texts.General("confirm"));
        sortingDropdown.Options = [Texts.General("rarity"), Texts.General("wishlist_by_level")];
        int order = Preferences.GetInt(SORT_KEY) == 0 ? 0 : 1;
        sortingDropdown.ShowSilently(order);
        SetOrder(order);
    }

    /// <summary>Sorts by tier, highest first. Any other order sorts by tier, lowest first, and then by level.</summary>
    void SetOrder(int order)
    {
        int Tier(int hero) => (int)Item.GetItemRarity(ItemType.Hero, hero);
        _sorted = order == 0
            ? [.. data.pool.OrderByDescending(Tier)]
            : [.. data.pool.OrderBy(Tier).ThenByDescending(static hero => DataInventoryAPI.IsHeroReachMaxLevel(hero).Level)];
        Preferences.SetInt(SORT_KEY, order);
        _heroes.Show(_sorted.Count);
        ShowSlots();
    }

    void ShowSlots()
    {
        int[] wished = data.listWishlistID;
        foreach (var (i, slot) in decks.Use(wished.Length, () => _slots.Add(new GachaPoolCell()))) Show(slot, wished[i], "Slot", isSelected: false);
    }

    void Show(GachaPoolCell cell, int hero, string name, bool isSelected)
    {
        cell.Init(hero, isSelected, () => Toggle(hero));
        cell.Name = $"{name} {hero}";
    }

    void Toggle(int hero)
    {
        if (!data.SetWishlist(hero, data.GetSlotDeckByID(hero) < 0)) FlashNoti.OnShow("wishlist_full");
        _heroes.Refresh();
        ShowSlots();
    }

    void OnConfirmWishlist()
    {
        if (data.TurnWishlistOnOff(true)) Hide();
        else FlashNoti.OnShow("unenable_to_turn_on_wishlist");
    }
}
