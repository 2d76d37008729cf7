using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>Two levels of the hero: that of the run, which experience raises, and that of the hero, from which stats and passives follow.</summary>
public sealed class PlayerLevelManager
{
    public int level { get; private set; }

    public int levelEnhance { get; private set; }

    /// <summary>All the experience that the next level takes.</summary>
    public float goalEXP { get; private set; }

    public float CurrentEXP { get; private set; }

    public int FlooredCurrentEXP => (int)MathF.Floor(CurrentEXP);

    public void Init(float currentEXP)
    {
        Init(currentEXP, HeroTemporaryEnhanceHandler.GetLevelAdventure(DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID)));
        SetLevel();
    }

    /// <summary>For lessons, where nothing grows.</summary>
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
