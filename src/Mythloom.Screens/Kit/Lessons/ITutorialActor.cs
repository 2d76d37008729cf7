namespace Mythloom.Screens.Lessons;

/// <summary>Shows the text of a step.</summary>
public interface ITutorialActor
{
    Node gameObject { get; }

    /// <param name="actorID">0 for the player's own hero.</param>
    /// <param name="actorSide">1 stands on the left and looks right, -1 the other way round.</param>
    void OnShow(int actorID, int actorSide, Action? callback);

    void OnShowDialogue(string text, Action? callback);
}
