using Mythloom.Game.Combat;

namespace Mythloom.Spare;

/// <summary>A job of the hand that only takes time. The hand's own queue contains the records directly.</summary>
public class DeckJob(HandLogData data)
{
    const double Seconds = .2;

    public HandLogData data { get; } = data;

    public virtual IEnumerator<Wait> OnExecute()
    {
        yield return Wait.Seconds(Seconds);
    }
}
