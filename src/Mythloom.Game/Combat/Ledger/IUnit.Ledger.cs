namespace Mythloom.Game.Combat;

public partial interface IUnit
{
    /// <summary>Where the unit's managers save their values. The ledger of a forecast unit saves nothing.</summary>
    UnitLedger Ledger { get; }
}

public partial class UnitIngame
{
    public virtual UnitLedger Ledger => field ??= new(self);
}
