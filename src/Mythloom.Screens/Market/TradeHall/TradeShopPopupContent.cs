using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Tooltips;
using SkiaSharp;

namespace Mythloom.Screens.TradeHall;

/// <summary>What tells one shop from the others: the dye of its cloth, its sign, and the scene on its entrance card.</summary>
public sealed record ShopLook(SKColor Dye, MaterialIconKind Sign, string Place = "", string Figure = "");

/// <summary>A page of Anansi's hall.</summary>
public abstract class TradeShopPopupContent : Node
{
    /// <param name="key">The entry of its title in the general texts, and the stem of its other entries.</param>
    protected TradeShopPopupContent(MysteriousMerchantPopup hall, string key, ShopLook look)
    {
        (Popup, Name, Look, Fill, On) = (hall, key, look, true, false);
        Add(Cloth = new(look.Dye));
    }

    public ShopLook Look { get; }

    public abstract bool IsUnlocked { get; }

    /// <summary>Whether it has a tab and an entrance card.</summary>
    public virtual bool IsShown => true;

    protected MysteriousMerchantPopup Popup { get; }

    protected Cloth Cloth { get; }

    /// <summary>The page has just been switched on.</summary>
    public abstract void Show();

    public string LocalizedName() => Texts.General(Name);

    /// <summary>What unlocks the page, in the player's language.</summary>
    public virtual string? UnlockConditionKey() => null;

    /// <summary>An entry of the general texts; null for no help.</summary>
    public virtual string? KeyHelpPopup() => null;

    /// <summary>The player asked for the page while it is locked.</summary>
    public virtual void OnRefused() => FlashNoti.ShowPopup(UnlockConditionKey()!);

    protected override void OnDisabled() => TooltipSystem.HideOpen();
}
