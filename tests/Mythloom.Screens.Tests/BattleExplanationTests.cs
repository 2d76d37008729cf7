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

public sealed class BattleExplanationTests
{
    /// <summary>With Ice the enemy's attack is locked; otherwise it is foretold.</summary>
    [Theory]
    [InlineData(1920, 1080, "2,8,14~11")]
    [InlineData(1280, 720, "1,7,1501~3")]
    public void Everything_with_a_number_or_a_sign_explains_itself_under_the_pointer_and_stays_visible(int width, int height, string effect)
    {
        using StartedGame game = new(width, height);
        // A place without anything to explain.
        Vector2 nowhere = new(width / 2, height * .52f);
        game.BeginAtChoice();
        var battle = game.BeginBattle();
        // Earth Essence, and Block for both.
        foreach (string step in new[] { "1,78,2", "1,2,1", "2,2,1", effect })
            CombatController.instance.ApplyExecuter(new EmptySource(EffectSource.General), new(), [new(new(step), 1, false)], TargetType.Self, default);
        CombatController.instance.BlockJob(null);
        battle.SetTurnNumber(5);
        battle.Skills[0].SetCooldown(2, 1);
        game.Stage.RestOn(nowhere, 3);
        game.Stage.Picture($"battle-signs-{width}");

        List<Node> signs = [.. InSight.Seen<Node>().Where(IsSign)];
        Assert.Contains(signs, sign => sign is Seal && IsWithin<EnemyActionElement>(sign) || IsWithin<PredictContainer>(sign));
        List<string> faults = [];
        foreach (var sign in signs)
        {
            game.Stage.RestOn(nowhere, .3);
            var (low, _, high, _) = sign.ScreenCorners;
            game.Stage.RestOn((low + high) / 2, .8);
            string name = $"{sign.Parent!.Parent!.GetType().Name}, {sign.Parent.GetType().Name}, {sign.GetType().Name} \"{(sign as Label)?.Text}\"";
            if (Explanation(sign) is not { } tooltip) faults.Add($"{name} is not explained");
            else if (tooltip.Exists(part => Overlaps(part, low, high))) faults.Add($"{name} is covered by its tooltip");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        game.Stage.RestOn(battle.Skills[0], .8);
        Assert.Contains(InSight.Words(), words => words.EndsWith(Texts.General("turn_left", 2)));
        // It will gain Block, which stays during the hero's next turn.
        game.Stage.RestOn(battle.EnemyPanel.Effects.Icons[0], .8);
        Assert.Contains(Texts.General("enemy_block_hint"), InSight.Words());
        Assert.DoesNotContain(Texts.Keyword("block_kd"), InSight.Words());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    public void What_a_raised_card_explains_leaves_the_enemys_plan_and_the_hand_in_sight(int place)
    {
        // Its tooltip is long, and has a card beside it.
        Int2 angrySummer = new(4040, 0);
        using StartedGame game = new();
        game.BeginAtChoice();
        var battle = game.BeginBattle();
        var hero = CombatController.instance.playerUnit;
        hero.drawManager.RemoveHand();
        for (int i = 0; i < 7; i++) hero.AddCardById(i == place ? angrySummer : new(2051, 0), false, null);
        game.Stage.RestOn(new Vector2(960, 800), 3);
        var hand = battle.playerDeck.listCard;
        game.Stage.RestOn(hand[place], 1.5);
        game.Stage.Picture($"card-explained-{place}");
        List<Node> shown = [.. InSight.Seen<Node>().Where(static node => node.Name is "Tooltip" or "CardTooltip")];
        Assert.Equal(2, shown.Count);
        foreach (var node in InSight.Seen<Node>().Where(node => node is EnemyActionElement or CardContainer || node is Label && IsWithin<PredictContainer>(node)))
        {
            var (low, _, high, _) = node.ScreenCorners;
            Assert.False(shown.Exists(part => Overlaps(part, low, high)), $"{node.GetType().Name} {node.Name} is covered.");
        }
    }

    /// <summary>Cards in hand explain their keywords, the button that ends the turn has a caption, and a notice is gone soon.</summary>
    static bool IsSign(Node node) => (node is Icon or Seal or UnitEarthEsscenceeElement || node is Label { Text: var text } && text.Any(char.IsDigit))
        && !IsWithin<CardContainer>(node) && !IsWithin<EndTurnButtonUI>(node) && !IsWithin<QuestNotiPopup>(node);

    static bool IsWithin<T>(Node? node) where T : Node => node is T || node is not null && IsWithin<T>(node.Parent);

    /// <summary>The parts of the open tooltip, if it belongs to what is there.</summary>
    static List<Node>? Explanation(Node sign)
    {
        var (low, _, high, _) = sign.ScreenCorners;
        bool isOwn = TooltipSystem.Trigger?.Covers((low + high) / 2) == true
            || CardInfoTooltipContainer.instance.IsActive && IsWithin<EnemyActionElement>(sign);
        return isOwn ? [.. InSight.Seen<Node>().Where(node => node.Name is "Tooltip" or "CardInfo")] : null;
    }

    static bool Overlaps(Node node, Vector2 low, Vector2 high)
    {
        var (bottomLeft, _, topRight, _) = node.ScreenCorners;
        return bottomLeft.X < high.X && low.X < topRight.X && bottomLeft.Y < high.Y && low.Y < topRight.Y;
    }
}
