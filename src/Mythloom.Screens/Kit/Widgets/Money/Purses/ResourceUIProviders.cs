using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Screens.Widgets;

/// <summary>A resource whose amount is read from a path of the save and updated with it.</summary>
public abstract class SavedResourceUIProvider(Item kind, string path) : IResourceUIProvider
{
    IDisposable? _listening;

    public Item Kind => kind;

    protected virtual int Amount => Item.GetItemAmount(kind);

    public string GetCurrentValue() => BigNumberVisualizer.ConvertCurrency(Amount);

    public void SubscribeChange(Action<int> observer)
    {
        _listening?.Dispose();
        _listening = DataTrigger.RegisterValueChange(path, _ => observer(Amount));
    }

    public virtual bool IsEqual(Item cost) => kind.CompareKind(cost);

    public void Dispose() => _listening?.Dispose();
}

public sealed class CurrencyUIProvider(CurrencyType type)
    : SavedResourceUIProvider(Item.Currency(type, 0), $"{DataPath.DIC_CURRENCY_DATA}/{StringUtility.ToKey(type)}");

public sealed class CardPackCurrencyUIProvider(int id)
    : SavedResourceUIProvider(new(ItemType.CardPackCurrency, id), $"{DataPath.DIC_CARD_PACK_CURRENCY_DATA}/{StringUtility.ToKey(id)}");

/// <summary>The sum of the dungeon keys of all tiers.</summary>
public sealed class TotalDungeonKeyResourceUIProvider() : SavedResourceUIProvider(Item.DungeonKey(1, 0), DataPath.DUNGEON_KEY_DATA)
{
    public static int Held => AmountMath.Total(DataInventoryAPI.GetDungeonKeyItems().Select(static key => key.amount));

    protected override int Amount => Held;

    public override bool IsEqual(Item cost) => cost.itemType == ItemType.DungeonKey;
}
