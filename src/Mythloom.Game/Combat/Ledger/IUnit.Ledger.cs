namespace Mythloom.Game.Combat;

public partial interface IUnit
{
    /// <summary>Where the unit's managers write for good. That of a foretold unit keeps nothing.</summary>
    UnitLedger Ledger { get; }
}

public partial class UnitIngame
{
    public virtual UnitLedger Ledger => field ??= new(self);
}
