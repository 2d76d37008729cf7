namespace Mythloom.Game.Config;

/// <summary>
/// A tutorial: a chain of steps that begins with the first one. "IsKnown" in the save's "PlayerData" spares it those who have long learnt what it teaches.
/// </summary>
public sealed class TutorialRecord
{
    public int id;
    public string name = "";
    public TutorialDataState initState;
    public bool canSkip;
    public List<string> stepKeys = [];
}
