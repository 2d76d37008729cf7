namespace Mythloom.Game.Events;

/// <summary>Opens the shop of the false merchant.</summary>
public sealed class EncounterFakeMerchantActionSO : SpecialEventBranchActionSO
{
    /// <summary>Shown when the player leaves after buying something.</summary>
    public DialogueDataSO? dialogue;

    /// <summary>Runs after <see cref="dialogue"/>.</summary>
    public SpecialEventBranchActionSO? buyAction;

    /// <summary>The event that follows if nothing was bought.</summary>
    public required SpecialEventDataSO rejectEvent;

    public override IEnumerable<SpecialEventDataSO> FollowUps => [rejectEvent];

    public override IEnumerable<SpecialEventBranchActionSO> WithNested => [this, .. buyAction?.WithNested ?? []];

    public override void OnExecuteAction(IBranchActionHandler handler) => handler.HandleFakeMerchant(this);
}

public sealed class IncreasePassFakeMerchantActionSO : SpecialEventBranchActionSO
{
    public override void OnExecuteAction(IBranchActionHandler handler) => handler.HandleIncreasePassFakeMerchant();
}

/// <summary>Returns the Coins spent at the false merchant, and hands over the real cards. A run must reach it only once.</summary>
public sealed class WithdrawFakeMerchantActionSO : SpecialEventBranchActionSO
{
    public override void OnExecuteAction(IBranchActionHandler handler) => handler.WithdrawFakeMerchant();
}
