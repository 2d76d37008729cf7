using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Save;

/// <summary>The currencies of the player's account, without those of a run.</summary>
public static class Purse
{
    public static int Owned(CurrencyType type) => Item.GetItemAmount(Item.Currency(type, 0));

    public static void SetOwned(CurrencyType type, int amount) => DataAPIController.SetData(amount, DataPath.DIC_CURRENCY_DATA, type);
}
