using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The challenge whose levels are shown.</summary>
public sealed record ChallengeParam(ChallengeData Challenge) : ViewParam<ChallengeParam>(ViewIndex.SelectChallengeLevelView);

/// <summary>The result of a challenge level.</summary>
/// <param name="Mission">What had to be done, as text.</param>
/// <param name="HasNext">Whether there is another level after a victory.</param>
/// <param name="NextState">The state of the next level.</param>
/// <param name="IsFirst">Whether the level was won for the first time, which is rewarded.</param>
public sealed record ChallengeModeOverViewData(
    ConfigChallangeLevelRecord Level, bool IsWon, string Mission, bool HasNext = false, ChallengeLevelState NextState = default, bool IsFirst = false)
    : ViewParam<ChallengeModeOverViewData>(ViewIndex.ChallengeModeOverView);
