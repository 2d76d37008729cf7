using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Run;

public sealed class EscapeRuneTests
{
    const UsableConsumableItemType Rune = UsableConsumableItemType.EscapeRune;

    [Fact]
    public void The_rune_ends_an_endless_run_as_a_retreat_and_is_refused_elsewhere()
    {
        using Journey run = new();
        GameManager.ActiveCombatState(false);
        var mode = Stage.Root.Add(new RetreatMode());
        WorldInformation.ChangeConsumableItem(Rune, 2, false);
        KeyEventFlags.SetCount(KeyEvent.LoopRewards, 3);
        GameManager.CurrentGameMode = GameMode.Campaign;
        Assert.False(UsableConsumableItem.IsAllowToUse(Rune));
        GameManager.CurrentGameMode = GameMode.Endless;
        Assert.True(UsableConsumableItem.IsAllowToUse(Rune));
        WorldInformation.TryActiveItem(Rune, false);
        Assert.True(mode.HasRetreated);
        Assert.Equal((1, 0), (WorldInformation.GetStackUsableItem(Rune, false), KeyEventFlags.GetCount(KeyEvent.LoopRewards)));
        mode.Destroy();
    }

    sealed class RetreatMode : BaseGameplayMode
    {
        public bool HasRetreated { get; private set; }

        public override bool CanRetreat => true;

        protected override void Retreat() => HasRetreated = true;
    }
}
