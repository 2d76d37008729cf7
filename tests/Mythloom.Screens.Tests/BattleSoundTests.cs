using Mythloom.Game.Config;
using Mythloom.Screens.Battle;
using Mythloom.Tests.Sound;

namespace Mythloom.Tests.Screens;

/// <summary>What the player hears of a battle.</summary>
public class BattleSoundTests
{
    [Fact]
    public void A_blow_sounds_like_what_it_hits()
    {
        using SoundRecorder recorder = new();
        using SeenBattle battle = new();
        battle.Arena.Begin();
        recorder.Listen(battle.Player);
        Assert.Equal("hit_on_block", Hit(block: 10, strength: 4));
        Assert.Equal("block_broken", Hit(block: 10, strength: 10));
        Assert.Equal("block_broken hurt", Hit(block: 10, strength: 15));
        Assert.Equal("hurt", Hit(block: 0, strength: 5));

        string Hit(float block, float strength)
        {
            battle.Arena.Hero.armorManager.SetBlock(block);
            int before = recorder.Started.Count;
            battle.Arena.Hero.OnDamaged(new(strength, TargetType.Enemy, DamageElemental.NotFound, DamageType.Normal), TargetType.Enemy, default);
            battle.Arena.Hero.PostExecute();
            battle.Player.Run(1);
            return string.Join(' ', recorder.Started.Skip(before).Select(static sound => sound.Name).Order());
        }
    }

    [Fact]
    public void Souls_climb_to_the_threshold()
    {
        using SoundRecorder recorder = new();
        using Headless player = new();
        recorder.Listen(player);
        var souls = Stage.Root.Add(new SoulContainer());
        souls.Init(ComboType.GreenCombo, ComboType.GreenCombo, 0, 5);
        for (int i = 1; i <= 6; i++)
        {
            souls.SetValue(i);
            player.Run(.3);
        }
        Assert.Equal([0, 3, 7, 10, 12, 0], recorder.Started.Select(static soul => (int)Math.Round(12 * Math.Log2(soul.Pitch))));
    }
}
