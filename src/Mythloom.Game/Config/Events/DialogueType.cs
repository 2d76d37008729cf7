namespace Mythloom.Game.Config;

public enum DialogueType
{
    None = 0,
    Normal = 1,
    Narrator = 2,
    CustomDice = 3,
}
