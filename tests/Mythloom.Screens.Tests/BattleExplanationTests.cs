using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Tests.Screens;

public sealed class BattleExplanationTests : IDisposable
{
    /// <summary>A place without anything to explain.</summary>
    static readonly Vector2 Nowhere = new(960, 560);

    readonly StartedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Everything_with_a_number_or_a_sign_explains_itself_under_the_pointer_and_stays_visible()
    {
        _game.BeginAtChoice();
        var battle = _game.BeginBattle();
        // Earth Essence, Block for both, and Ice that locks the enemy's attacks.
        foreach (string step in new[] { "1,78,2", "1,2,1", "2,2,1", "2,8,14~11" })
            CombatController.instance.ApplyExecuter(new EmptySource(EffectSource.General), new(), [new(new(step), 1, false)], TargetType.Self, default);
        CombatController.instance.BlockJob(null);
        battle.SetTurnNumber(5);
        _game.Stage.Hover(Nowhere);
        _game.Stage.Run(3);
        _game.Stage.Picture("battle-signs");

        List<Node> signs = [.. InSight.Seen<Node>().Where(IsSign)];
        Assert.Contains(signs, sign => sign is Seal && IsWithin<EnemyActionElement>(sign));
        List<string> faults = [];
        foreach (var sign in signs)
        {
            _game.Stage.Hover(Nowhere);
            _game.Stage.Run(.3);
            var (low, _, high, _) = sign.ScreenCorners;
            _game.Stage.Hover((low + high) / 2);
            _game.Stage.Run(.8);
            string name = $"{sign.Parent!.Parent!.GetType().Name}, {sign.Parent.GetType().Name}, {sign.GetType().Name} \"{(sign as Label)?.Text}\"";
            if (Explanation(sign) is not { } tooltip) faults.Add($"{name} is not explained");
            else if (tooltip.Exists(part => Overlaps(part, low, high))) faults.Add($"{name} is covered by its tooltip");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Cards in hand explain their keywords, the button that ends the turn has a caption, and a notice is gone soon.</summary>
    static bool IsSign(Node node) => (node is Icon or Seal or UnitEarthEsscenceeElement || node is Label { Text: var text } && text.Any(char.IsDigit))
        && !IsWithin<CardContainer>(node) && !IsWithin<EndTurnButtonUI>(node) && !IsWithin<QuestNotiPopup>(node);

    static bool IsWithin<T>(Node? node) where T : Node => node is T || node is not null && IsWithin<T>(node.Parent);

    /// <summary>The parts of the open tooltip, if it belongs to what is there.</summary>
    static List<Node>? Explanation(Node sign)
    {
        var (low, _, high, _) = sign.ScreenCorners;
        bool isOwn = TooltipSystem.Trigger?.Covers((low + high) / 2) == true || CardInfoTooltipContainer.instance.IsActive && IsWithin<EnemyActionElement>(sign);
        return isOwn ? [.. InSight.Seen<Node>().Where(node => node.Name is "Tooltip" or "CardInfo")] : null;
    }

    static bool Overlaps(Node node, Vector2 low, Vector2 high)
    {
        var (bottomLeft, _, topRight, _) = node.ScreenCorners;
        return bottomLeft.X < high.X && low.X < topRight.X && bottomLeft.Y < high.Y && low.Y < topRight.Y;
    }
}
