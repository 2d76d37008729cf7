using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Tooltips;
using SkiaSharp;

namespace Mythloom.Screens.TradeHall;

/// <summary>The individual look of a shop: its colour, icon, and the picture on its entrance card.</summary>
public sealed record ShopLook(SKColor Dye, MaterialIconKind Sign, string Place = "", string Figure = "");

/// <summary>A page of Anansi's hall.</summary>
public abstract class TradeShopPopupContent : Node
{
    /// <param name="key">Key of its title's general text, and prefix of its other texts.</param>
    protected TradeShopPopupContent(MysteriousMerchantPopup hall, string key, ShopLook look)
    {
        Popup = hall;
        Name = key;
        Look = look;
        Fill = true;
        On = false;
        Add(Page = new(look.Dye));
    }

    public ShopLook Look { get; }

    public abstract bool IsUnlocked { get; }

    /// <summary>Whether it has a tab and an entrance card.</summary>
    public virtual bool IsShown => true;

    protected MysteriousMerchantPopup Popup { get; }

    protected ShopPage Page { get; }

    /// <summary>Called when the page has been switched on.</summary>
    public abstract void Show();

    public string LocalizedName() => Texts.General(Name);

    /// <summary>The unlock condition in the player's language.</summary>
    public virtual string? UnlockConditionKey() => null;

    /// <summary>Key of a general text; null for no help.</summary>
    public virtual string? KeyHelpPopup() => null;

    /// <summary>Called when the player clicks the page while it is locked.</summary>
    public virtual void OnRefused() => FlashNoti.ShowPopup(UnlockConditionKey()!);

    protected override void OnDisabled() => TooltipSystem.HideOpen();
}
