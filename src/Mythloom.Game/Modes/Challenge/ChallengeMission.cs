using Mythloom.Game.Config;

namespace Mythloom.Game.Modes;

/// <summary>What the banner of a challenge battle shows.</summary>
/// <param name="Text">The goal and, if there is more than one turn, the turns begun, as rich text.</param>
public readonly record struct ChallengeMission(string Text, bool IsWon, bool IsFinished)
{
    public static ChallengeMission At(ConfigChallangeLevelRecord level, int currentTurn, bool isWin, bool isFinished)
    {
        string progress = LocalizeUtility.GetChallengeLocalize(currentTurn, level.turnCheck, isWin, level.isRequiredToKillEnemy).Progress;
        if (progress.Length == 0) return new(Goal(level), isWin, isFinished);
        string colour = ColorUIUtilty.COLOR_STRING_FOR_SUCCESS_FAILURE[isWin];
        return new(Texts.Compose($"{Goal(level)} <{colour}>(</color>{progress}<{colour}>)</color>"), isWin, isFinished);
    }

    /// <summary>Mentions the first turn after the limit, for both kinds of mission.</summary>
    public static string Goal(ConfigChallangeLevelRecord level) =>
        level.isRequiredToKillEnemy
            ? LocalizeUtility.GetDefeatMission(level.turnCheck)
            : Texts.Quest("survival_challenge_level_des", LocalizeUtility.Rounds(level.turnCheck));
}
