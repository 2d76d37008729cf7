using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>The remaining rounds or cards of a mirage. It replaces the progress of the stages.</summary>
public sealed class MirageInGameView : Node
{
    const float BarWidth = 400;
    const double Leaving = .2;

    readonly Label _goalTitle = new(Theme.Type.Body with { Size = 24 }) { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(0, -20), Wraps = false };
    readonly Label _textCount = new(Theme.Type.Number(46)) { Name = "Goal left", Anchor = Anchor.Left, Place = new(BarWidth + Space.Large, 2), Wraps = false };
    readonly Bar _left = new(Colour.Air) { Anchor = Anchor.TopLeft, Place = new(0, -42), Size = new(BarWidth, 16) };

    public MirageInGameView()
    {
        (Size, Blocks) = (new(CurrentStageProgressBar.Length, HeaderUIManager.Drop), false);
        Add(_goalTitle, _left, _textCount);
    }

    /// <param name="count">The number of rounds or cards already used.</param>
    /// <param name="isFinished">Whether the battle is over; the counter then slides out.</param>
    public void ShowQuestView(BattleGoal.FinishBattleConditionType goalType, bool isFinished, int maxCount, int count)
    {
        int left = Math.Max(maxCount - count, 0);
        bool isChanged = _textCount.Text != $"{left}";
        (Alpha, _goalTitle.Text) = (1, Texts.General(LocalizeUtility.GetBattleGoalTypeLocalizeKey(goalType)));
        (_textCount.Text, _textCount.Colour) = ($"{left}", left > 1 ? Colour.Text : Colour.Flame);
        _left.Value = _left.Before = left / (float)Math.Max(maxCount, 1);
        if (isChanged && count > 0) _textCount.Pop();
        if (isFinished) this.TweenPlaceY(Height, Leaving);
    }

    public void HideCounterView() => Alpha = 0;
}
