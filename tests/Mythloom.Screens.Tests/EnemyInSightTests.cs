using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Run;
using Mythloom.Screens.Widgets;

namespace Mythloom.Tests.Screens;

public sealed class EnemyInSightTests
{
    /// <summary>Distance between the places that are looked at, in pixels.</summary>
    const int Step = 6;

    /// <summary>How much of the figure may lie behind a display, in square pixels. An ornament's tip may touch one.</summary>
    const int Tolerated = 700;

    [Fact]
    public void No_display_of_a_battle_covers_an_enemy_and_no_button_what_it_announces()
    {
        using SeenBattle battle = new();
        battle.Arena.Begin();
        var panel = battle.View.EnemyPanel;
        var enemy = InSight.Seen<UnitFeedbackManager>().Single(unit => unit.Figure.LooksLeft);
        var figure = enemy.Figure;
        var card = battle.Arena.Monster.deckManager.hands[0];
        var relics = Layers.Canvas().Add(new HeaderButtonContainer { Anchor = Anchor.TopRight }).reclicBtn;
        List<string> covered = [];
        foreach (int monster in ConfigController.ConfigMonsterData.Records.Select(monster => monster.idCharacter).Distinct())
        {
            battle.Arena.Monster.UpdateGraphic(monster);
            panel.actionContainer.Init([card, card, card]);
            panel.predictContainer.Init(new()
            {
                isHasDamageToEnemy = true, isHasPureDamageToEnemy = true, isHasDamageToOwner = true, isHasShield = true,
                damageToEnemy = 103, damagePureToEnemy = 49, damageToOwner = 276, shieldToOwner = 32,
            });
            battle.Player.Run(.4);
            if (enemy.ScreenPlace.Y + enemy.Top > Stage.PixelSize.Y - HeaderUIManager.Drop)
                covered.Add($"{monster} {figure.Puppet!.Id}: behind the run's header");
            if (panel.predictContainer.Children.Any(badge => badge.ScreenCorners.TopRight.X > relics.ScreenCorners.TopLeft.X))
                covered.Add($"{monster} {figure.Puppet!.Id}: announces something behind the run's buttons");
            using var outline = figure.Puppet!.Silhouette();
            foreach (var display in Displays())
            {
                int area = Places(display).Count(place => IsOnFigure(outline, place)) * Step * Step;
                if (area > Tolerated) covered.Add($"{monster} {figure.Puppet.Id}: {area} behind {display.GetType().Name}");
            }
        }
        Assert.True(covered.Count == 0, string.Join("\n", covered));

        IEnumerable<Node> Displays() =>
        [
            battle.View.endButtonUI, InSight.Named<Node>("TurnTag")!, panel.actionContainer.Board,
            .. InSight.Seen<RoundButton>(panel.actionContainer), .. panel.predictContainer.Children.Where(badge => badge.On),
        ];

        bool IsOnFigure(SkiaSharp.SKPath outline, Vector2 place)
        {
            var (puppet, seen) = (figure.Puppet!, figure.FromScreen(place));
            return outline.Contains(-seen.X / puppet.Scale, puppet.Lift - seen.Y / puppet.Scale);
        }
    }

    /// <summary>They move aside for a tall one, and a figure begins at any point of its breath.</summary>
    [Fact]
    public void The_next_cards_of_an_enemy_always_stand_in_the_same_place()
    {
        const int JaguarKnight = 633;
        using SeenBattle battle = new();
        battle.Arena.Begin();
        Assert.Single(Enumerable.Range(0, 20).Select(_ =>
        {
            battle.Arena.Monster.UpdateGraphic(JaguarKnight);
            return battle.View.EnemyPanel.actionContainer.Place;
        }).Distinct());
    }

    [Fact]
    public void No_card_that_an_enemy_is_about_to_play_covers_its_face()
    {
        using SeenBattle battle = new();
        battle.Arena.Begin();
        var enemy = InSight.Seen<UnitFeedbackManager>().Single(unit => unit.Figure.LooksLeft);
        var preview = battle.View.Children.OfType<EnemyCardPreview>().First();
        preview.Init(battle.Arena.Monster.deckManager.hands[0], speed: 3);
        battle.Player.Run(.3);
        var (low, _, high, _) = preview.ScreenCorners;
        List<string> covered = [];
        foreach (int monster in ConfigController.ConfigMonsterData.Records.Select(monster => monster.idCharacter).Distinct())
        {
            battle.Arena.Monster.UpdateGraphic(monster);
            var puppet = enemy.Figure.Puppet!;
            float scale = puppet.Scale * UnitFeedbackManager.FigureScale;
            var face = enemy.ScreenPlace + new Vector2(-puppet.Face.X, puppet.Lift - puppet.Face.Y) * scale;
            if (Vector2.Distance(face, Vector2.Clamp(face, low, high)) < puppet.FaceRadius * scale) covered.Add(puppet.Id);
        }
        Assert.Empty(covered);
    }

    static IEnumerable<Vector2> Places(Node display)
    {
        var (low, _, high, _) = display.ScreenCorners;
        for (float x = low.X; x < high.X; x += Step)
            for (float y = low.Y; y < high.Y; y += Step)
                yield return new(x, y);
    }
}
