using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>
/// An item that is used up first and then offers a choice. The offer is saved until the player has decided, so that a run that was left shows the
/// same one again.
/// </summary>
abstract class OfferingItemAction : InteractiveItemAction
{
    protected ItemOfferData Offer { get; private set; } = new();

    /// <summary>Shows the saved offer of this kind of item.</summary>
    public void Resume(ItemOfferData offer)
    {
        (Used, Offer) = (new(0, offer.item, offer.isCarried), offer);
        Show();
    }

    /// <summary>An offer that still waits is shown first, and nothing is used up.</summary>
    protected sealed override void Open()
    {
        if (UsableConsumableItem.OpenOffer is not null)
        {
            UsableConsumableItem.ResumeOffer();
            return;
        }
        Used.Pay();
        Offer = Draw();
        (Offer.item, Offer.isCarried) = (Used.Type, Used.IsCarryInventory);
        SaveOffer();
        Show();
    }

    /// <summary>Saves a copy, because a shop changes its goods while it is open.</summary>
    protected void SaveOffer() => DataAPIController.SetData(Offer.Clone(), DataPath.ITEM_OFFER);

    /// <summary>Must be called together with the gain, or when the player declines.</summary>
    protected static void ForgetOffer() => DataAPIController.SetData<ItemOfferData?>(null, DataPath.ITEM_OFFER);

    protected abstract ItemOfferData Draw();

    protected abstract void Show();

    protected static ItemOfferData OfferOf(IEnumerable<int> ids) => new() { choices = [.. ids.Select(id => new Int2(id, 0))] };
}
