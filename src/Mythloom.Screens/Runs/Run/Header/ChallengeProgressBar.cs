using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>The task of a challenge and the number of turns played. It replaces the progress of the stages.</summary>
public sealed class ChallengeProgressBar : Node
{
    const float BarWidth = 400, AboveBar = -20, WithoutBar = -34;

    readonly Label challengeTitleTxt = new(Theme.Type.Body with { Size = 24 })
    {
        Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(0, AboveBar), Wraps = false,
    };
    readonly Label challengeValueTxt = new(Theme.Type.Number(36)) { Anchor = Anchor.Right, Wraps = false };
    readonly Bar _turns = new(Colour.Flame) { Anchor = Anchor.TopLeft, Place = new(0, -42), Size = new(BarWidth, 16) };
    int _turnCheck;
    bool _isRequiredKillEnemy;

    public ChallengeProgressBar()
    {
        (Size, Blocks) = (new(CurrentStageProgressBar.Length, HeaderUIManager.Drop), false);
        Add(challengeTitleTxt, _turns, challengeValueTxt);
    }

    /// <param name="turnCheck">The turn at which the challenge is decided, counting the turns of both sides.</param>
    public void SetMission(int turnCheck, bool isRequiredToKillEnemy) => (_turnCheck, _isRequiredKillEnemy) = (turnCheck, isRequiredToKillEnemy);

    public void SetTurn(int currentTurn, bool isWin)
    {
        (challengeTitleTxt.Text, challengeValueTxt.Text) = LocalizeUtility.GetChallengeLocalize(currentTurn, _turnCheck, isWin, _isRequiredKillEnemy);
        _turns.On = challengeValueTxt.Text.Length > 0;
        challengeTitleTxt.Place = new(0, _turns.On ? AboveBar : WithoutBar);
        _turns.Value = _turns.Before = Math.Min(1, currentTurn / (float)Math.Max(1, _turnCheck));
    }
}
