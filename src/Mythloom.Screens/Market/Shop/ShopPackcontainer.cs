using Material.Icons;

namespace Mythloom.Screens.Shop;

/// <summary>The state shown by the dot of a tab. Higher values come first within a group.</summary>
public enum ShopTabState { Plain = 0, New = 1, Reward = 2 }

/// <summary>A page of the shop.</summary>
public abstract class ShopPackcontainer : Node
{
    /// <param name="name">Prefix of the page's text keys, and of the setting that stores the first visit.</param>
    protected ShopPackcontainer(string name, MaterialIconKind icon)
    {
        Name = name;
        Icon = icon;
        Fill = true;
        On = false;
    }

    public MaterialIconKind Icon { get; }

    public int index { get; private set; }

    /// <summary>The currencies shown above the page.</summary>
    public virtual Item[] Purses => [Item.Currency(CurrencyType.Diamonds, 0)];

    /// <summary>The action of the plus buttons beside them; null for none.</summary>
    public virtual Action? GetMore => null;

    protected IAPShopView View { get; private set; } = null!;

    /// <summary>The key with which other screens open the page; null for none.</summary>
    protected virtual string? Key => null;

    protected virtual bool HasReward => false;

    protected virtual bool IsNew => Preferences.GetInt(SeenKey) == 0;

    string SeenKey => $"new_to_iap_{Name}";

    public void Initialize(IAPShopView view, int index) => (View, this.index) = (view, index);

    /// <summary>Called when the page has been switched on.</summary>
    public virtual void OnShow() => Preferences.SetInt(SeenKey, 1);

    public virtual bool IsOpen() => true;

    public virtual bool IsOutOfStock() => false;

    public bool IsEqual(object key) => key.Equals(Key);

    public ShopTabState FeaturingState() => HasReward ? ShopTabState.Reward : IsNew ? ShopTabState.New : ShopTabState.Plain;

    /// <summary>Call this when something was claimed or can now be claimed.</summary>
    protected void UpdateDot() => View.ForceUpdateToggleState(index, FeaturingState());
}
