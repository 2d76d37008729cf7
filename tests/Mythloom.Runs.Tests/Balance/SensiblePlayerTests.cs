using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Combat;
using Mythloom.Tests.Modes;

namespace Mythloom.Tests.Balance;

/// <summary>The simulated player for measuring the balance must use everything that the game offers.</summary>
public class SensiblePlayerTests
{
    const int Attack = 1, Defence = 2, Curse = 6001;

    [Fact]
    public void A_skill_that_wins_is_used()
    {
        const int strike = 111;
        using Arena arena = new() { Skills = [strike] };
        arena.Begin(deck: Deck(Defence));
        arena.Monster.SetHP(1, default);
        SensiblePlayer player = new();
        Assert.True(player.TryUseSkill());
        arena.WaitForPlayer();
        Assert.True(arena.Monster.unitHealthManager.CurrentHP <= 0);
    }

    [Fact]
    public void An_attack_is_spent_on_a_dodge_so_that_the_next_ones_hit()
    {
        using Arena arena = new();
        arena.Begin(deck: Deck(Attack));
        arena.Monster.passiveManager.InitBuff(BuffBehavior.DODGE_BUFF_ID, 1, EffectSource.General);
        Assert.NotEqual(-1, new SensiblePlayer { IsHasty = true }.Choose());
    }

    [Theory]
    [InlineData(true, Attack, Defence, Defence, Curse)]
    [InlineData(false, Defence, Defence, Defence, Defence)]
    [InlineData(false, Attack, Defence, Defence, Curse, Curse)]
    public void A_poor_first_hand_goes_back_and_curses_are_given_up_first(bool isKept, params int[] ids)
    {
        using Arena arena = new();
        arena.Begin();
        List<CardBehaviorData> cards =
            [.. ids.Select(id => new CardBehaviorData(ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(id, 0))!, arena.Hero, DeckIndex.InHand))];
        Assert.Equal(isKept, SensiblePlayer.KeepsFirstHand(cards));
        Assert.Equal(ids.Max(), cards.MinBy(GivingUp.KeepValue)!.id.x);
    }

    [Fact]
    public void Gems_from_the_bag_go_into_cards()
    {
        const int gem = 2;
        using Traveller player = new();
        player.Begin(map: 2, hero: 17);
        DataAPIController.SetData<List<PlayerConsumableItem>>([new() { id = gem, stack = 2 }], DataPath.ATTACHMENT_GEM);
        ThoroughMind.SetGems();
        Assert.Equal(2, DataAdventureAPI.Deck().Count(card => card.GetGemID() == gem));
    }

    [Fact]
    public void The_thorough_player_comes_through_a_run_in_which_he_has_sent_first_hands_back()
    {
        ThoroughMind mind = new();
        using Traveller player = new() { Mind = mind, Shopping = mind.Shop };
        int asked = 0;
        ((UnseenStartingHand)IStartingHand.Unseen).Keeps = _ => asked++ % 2 == 0;
        player.Begin(map: 2, hero: 18);
        player.PlayToTheEnd();
        Assert.True(asked > 1 && player.Result!.Value.IsWon);
        Assert.Empty(player.Errors);
    }

    static List<Int2> Deck(int card) => [.. Enumerable.Repeat(new Int2(card, 0), 10)];
}
