using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>
/// The two levels of a hero in a run: the run's level, which rises with experience, and the hero's own level, which determines stats and passives.
/// </summary>
public sealed class PlayerLevelManager
{
    public int level { get; private set; }

    public int levelEnhance { get; private set; }

    /// <summary>The experience needed for the next level.</summary>
    public float goalEXP { get; private set; }

    public float CurrentEXP { get; private set; }

    public int FlooredCurrentEXP => (int)MathF.Floor(CurrentEXP);

    public void Init(float currentEXP)
    {
        Init(currentEXP, HeroTemporaryEnhanceHandler.GetLevelAdventure(DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID)));
        SetLevel();
    }

    /// <summary>For tutorials, in which the level doesn't change.</summary>
    public void Init(float currentEXP, int levelEnhance) => (CurrentEXP, this.levelEnhance) = (currentEXP, levelEnhance);

    public void SetLevel()
    {
        level = (int)(CurrentEXP / GameConfig.instance.ExpToLevelUp) + 1;
        goalEXP = GetEXPForNextLevel();
    }

    public int GetEXPForNextLevel() => level * GameConfig.instance.ExpToLevelUp;

    public void AddEXP(float exp)
    {
        CurrentEXP += exp;
        DataAPIController.SetData(CurrentEXP, DataPath.CURRENT_EXP_DATA_CHARACTER);
        SetLevel();
    }
}
