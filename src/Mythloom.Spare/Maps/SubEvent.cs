namespace Mythloom.Spare;

/// <summary>A following event of a chain, which is drawn with weight borrowed from main events.</summary>
/// <param name="borrowed">Shared with the other events of the chain.</param>
public sealed class SubEvent(Dictionary<MainEvent, Int2> borrowed)
{
    /// <summary>The loan of each main event; x is the weight it gets back when the chain ends.</summary>
    public readonly Dictionary<MainEvent, Int2> dicBorrowWiehgt = borrowed;

    public ConfigSubEvent dataConfig = new();
    public SubEvent? previousSubEvent;
    public int currentWeight;

    public SubEvent() : this([]) { }

    public void OnChooseDes(ConfigEventDecision decision)
    {
        var following = decision.listSubEventIDAndWeightFactor;
        bool isRepeated = previousSubEvent is not null && following.Exists(next => next.x == dataConfig.idEvent);
        foreach (var (lender, loan) in dicBorrowWiehgt.ToArray())
        {
            if (following.Count == 0) lender.TraWeight(loan.x);
            else if (isRepeated) dicBorrowWiehgt[lender] = new(loan.y, loan.x == 0 ? 0 : loan.y / loan.x);
        }
        currentWeight = 0;
    }
}
