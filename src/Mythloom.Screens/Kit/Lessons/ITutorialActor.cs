namespace Mythloom.Screens.Lessons;

/// <summary>Displays the text of a tutorial step.</summary>
public interface ITutorialActor
{
    Node gameObject { get; }

    /// <param name="actorID">0 for the player's own hero.</param>
    /// <param name="actorSide">1 stands on the left and faces right, -1 stands on the right and faces left.</param>
    void OnShow(int actorID, int actorSide, Action? callback);

    void OnShowDialogue(string text, Action? callback);
}
