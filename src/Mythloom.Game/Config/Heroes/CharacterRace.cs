namespace Mythloom.Game.Config;

/// <summary>Races that quests count.</summary>
public enum CharacterRace
{
    Centaur = 1,
}
