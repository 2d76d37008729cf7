using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Spare;

namespace Mythloom.Tests.Screens;

public sealed class TouchSkillTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_skill_is_used_by_a_second_tap_or_the_popup_and_a_press_elsewhere_starts_over(bool byButton)
    {
        using SeenBattle battle = new();
        Stage.Root.Add(new InputController());
        GlobalTooltipController.RegisterInputEvent();
        ConfirmActiveSkillPopup popup = new();
        popup.Init();
        var canvas = Layers.Canvas(LayerOrder.RunViews);
        SkillUIContainerMobile skill = canvas.Add(new SkillUIContainerMobile(popup)), empty = canvas.Add(new SkillUIContainerMobile(popup));
        battle.Arena.Hero.skillManager.skillBehaviors[0].uiContainer = skill;
        battle.Arena.Skills =
        [
            ConfigController.ConfigAdditionalSkill.Records
                .First(record => record is { skillType: SkillType.Active, requiredDiscardNumber: 0, cost: 0 or 1, cooldown: > 0 }).id,
        ];
        battle.Arena.Begin();
        (skill.Place, empty.Place) = (new(-200, 100), new(-200, 300));

        Tap(skill.ScreenPlace);
        battle.Player.Picture("touch-skill");
        Assert.Equal((true, true), (popup.On, skill.IsUsable));
        Tap(new(1700, 1000));
        Assert.False(popup.On);
        Tap(skill.ScreenPlace);
        Tap(empty.ScreenPlace);
        Assert.Contains(Texts.General("empty_additional_skill"), InSight.Words());
        Assert.Throws<InvalidOperationException>(() => battle.Player.Tap("Use skill"));

        Tap(skill.ScreenPlace);
        Assert.True(skill.IsUsable);
        if (byButton) battle.Player.Tap("Use skill");
        else battle.Player.Tap(skill.ScreenPlace);
        battle.Player.Run(2);
        Assert.Equal((false, false, 0), (popup.On, skill.IsUsable, skill.clickCounter));
        Assert.Empty(battle.Arena.Errors);

        void Tap(Vector2 place)
        {
            battle.Player.Tap(place);
            battle.Player.Run(.6);
        }
    }
}
