namespace Mythloom.Screens.Lessons;

/// <summary>How the text of a step is displayed.</summary>
public enum TutorialLineType
{
    /// <summary>Spoken by a character.</summary>
    Dialogue = 0,

    /// <summary>The text without a speaker.</summary>
    Line = 1,
}
