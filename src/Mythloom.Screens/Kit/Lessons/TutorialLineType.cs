namespace Mythloom.Screens.Lessons;

/// <summary>Who says the text of a step.</summary>
public enum TutorialLineType
{
    /// <summary>A character with a speech line.</summary>
    Dialogue = 0,

    /// <summary>The text alone.</summary>
    Line = 1,
}
