using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Mirages;

/// <summary>Texts and pictures of a mirage.</summary>
static class MirageLook
{
    extension(PointFactorType type)
    {
        public string Title => Texts.General(LocalizeUtility.GetPointFactorTypeLocalizeKey(type));

        public bool IsShare => type is PointFactorType.RemainingHpPercentage or PointFactorType.HpLostPercentage;

        public MaterialIconKind Sign => type switch
        {
            PointFactorType.DamageDealt => MaterialIconKind.SwordCross,
            PointFactorType.RemainingHpPercentage => MaterialIconKind.Heart,
            PointFactorType.TurnLast => MaterialIconKind.TimerSand,
            PointFactorType.CardPlayed => MaterialIconKind.Cards,
            _ => MaterialIconKind.HeartBroken,
        };
    }

    public static string GoalText(BattleGoal goal) => (goal.Value > 0 ? goal.Type : BattleGoal.FinishBattleConditionType.KillOrDie) switch
    {
        BattleGoal.FinishBattleConditionType.RunOutOfRound => Texts.General("mirage_goal_rounds", goal.Value),
        BattleGoal.FinishBattleConditionType.RunOutOfCards => Texts.General("mirage_goal_cards", goal.Value),
        _ => Texts.General("mirage_goal_death"),
    };

    /// <summary>The number of points until the next rating.</summary>
    /// <param name="earned">A rating that the player keeps, even if the points no longer reach it.</param>
    public static string NextRatingText(ConfigMirageModeRecord mirage, int point, RatingType? earned = null) =>
        mirage.ratings.FindLast(rating => rating.point > point && !(rating.ratingType >= earned)) is { } next
            ? Texts.General("mirage_next_rating", next.point - point, next.ratingType)
            : Texts.General("mirage_top_rating");

    /// <summary>A single line of text that shrinks to fit its width.</summary>
    public static Label Line(TextStyle style, float width, Anchor align, Vector2 place) => new(style)
    {
        Size = new(width, style.Size * 1.5f), Align = align, Place = place, Wraps = false, AutoSize = (Theme.Type.Smallest, style.Size),
    };
}
