namespace Mythloom.Game.Combat;

public partial interface IUnit
{
    /// <summary>Saves the values of the unit's managers. For units of a forecast, nothing is saved.</summary>
    UnitLedger Ledger { get; }
}

public partial class UnitIngame
{
    public virtual UnitLedger Ledger => field ??= new(self);
}
