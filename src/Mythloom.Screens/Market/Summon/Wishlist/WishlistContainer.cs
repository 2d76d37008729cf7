using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>The wishlist on the premium banner: a switch, and a button that opens its slots. Hidden while too few heroes are available for it.</summary>
sealed class WishlistContainer : Node
{
    readonly Switch swicher = new() { Name = "Wishlist switch" };
    readonly Tag _state = new(size: 22);
    readonly TextButton _open = new("", icon: MaterialIconKind.Heart) { Name = "Wishlist", Size = new(280, 68), Dye = Colour.Deed };
    readonly Action _changed;
    WishlistPopupParam? _data;
    IDisposable? _listening;
    bool _isOn;

    /// <param name="changed">Called when the wishlist was turned on or off.</param>
    public WishlistContainer(Action changed)
    {
        Anchor = Anchor.Bottom;
        Place = new(BannerLoom.StageX, 84);
        _changed = changed;
        (swicher.Changed, _open.Clicked) = (OnClickSwitch, OnClickShowWishlist);
        RoundButton help = new(MaterialIconKind.Help, 26) { Name = "Wishlist help", Clicked = OnClickWishlishHelp };
        Add(new Row { Anchor = Anchor.Centre, Align = Anchor.Centre, Spacing = Space.Wide }.With(_open, swicher, _state, help));
    }

    public void Init(WishlistPopupParam data)
    {
        _data = data;
        _open.Caption.Text = Texts.General("wishlist");
        On = data.CanBeFilled;
        Show();
    }

    protected override void OnEnabled() => _listening = DataTrigger.RegisterValueChange(
        $"{DataPath.GACHA_WISHLIST_INFO}/{StringUtility.ToKey(PremiumBanner.BANNER_KEY)}", _ => OnChangeWishlistData());

    protected override void OnDisabled() => _listening?.Dispose();

    static void OnClickWishlishHelp() => PopupController.instance.ShowPopup(HelpPopupParam.GeneralPopupParam("wishlist_help"));

    void OnClickShowWishlist() => PopupController.instance.ShowPopup(_data!);

    void OnClickSwitch(bool isOn)
    {
        if (!_data!.TurnWishlistOnOff(isOn)) FlashNoti.OnShow("unenable_to_turn_on_wishlist");
        Show();
    }

    void OnChangeWishlistData()
    {
        if (_data is null || _data.IsOn == _isOn) return;
        Show();
        _changed();
    }

    void Show()
    {
        swicher.SetSilently(_isOn = _data!.IsOn);
        _state.Text = Texts.General(_isOn ? "active_wishlist" : "deactive_wishlist");
    }
}
