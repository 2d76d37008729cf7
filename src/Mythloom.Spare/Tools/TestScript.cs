namespace Mythloom.Spare;

/// <summary>Fills a dictionary with 5000 keys at the start, for measuring the cost.</summary>
public sealed class TestScript : Node
{
    public Dictionary<string, int> dic = [];

    protected override void OnStart() => dic = Enumerable.Range(0, 5000).ToDictionary(i => StringUtility.ToKey(i), _ => 0);
}
