using Material.Icons;

namespace Mythloom.Screens.Shop;

/// <summary>What the dot of a tab tells. The higher comes first in its group.</summary>
public enum ShopTabState { Plain = 0, New = 1, Reward = 2 }

/// <summary>A page of the shop.</summary>
public abstract class ShopPackcontainer : Node
{
    /// <param name="name">The stem of its texts and of the preference that remembers the first visit.</param>
    protected ShopPackcontainer(string name, MaterialIconKind icon) => (Name, Icon, Fill, On) = (name, icon, true, false);

    public MaterialIconKind Icon { get; }

    public int index { get; private set; }

    /// <summary>The currencies whose purses stand above the page.</summary>
    public virtual Item[] Purses => [Item.Currency(CurrencyType.Diamonds, 0)];

    protected IAPShopView View { get; private set; } = null!;

    /// <summary>By which other screens ask for the page; null for none.</summary>
    protected virtual string? Key => null;

    protected virtual bool HasReward => false;

    protected virtual bool IsNew => Preferences.GetInt(SeenKey) == 0;

    string SeenKey => $"new_to_iap_{Name}";

    public void Initialize(IAPShopView view, int index) => (View, this.index) = (view, index);

    /// <summary>The page has just been switched on.</summary>
    public virtual void OnShow() => Preferences.SetInt(SeenKey, 1);

    public virtual bool IsOpen() => true;

    public virtual bool IsOutOfStock() => false;

    public bool IsEqual(object key) => key.Equals(Key);

    public ShopTabState FeaturingState() => HasReward ? ShopTabState.Reward : IsNew ? ShopTabState.New : ShopTabState.Plain;

    /// <summary>Something was claimed or has become claimable.</summary>
    protected void UpdateDot() => View.ForceUpdateToggleState(index, FeaturingState());
}
