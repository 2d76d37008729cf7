using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Run;

public sealed class RelicTests
{
    [Theory]
    [InlineData("@ariadnes_clew +1004 1004 +11 11 +11 mana=9 11 +11 11", "mana 6")]
    [InlineData("@nail_of_talos end", "health 73")]
    [InlineData("@nail_of_talos block=1 end", "health 70")]
    [InlineData("@penelopes_shuttle @nail_of_talos mana=1 end", "health 74, block 0")]
    [InlineData("@penelopes_shuttle mana=1 end", "health 73")]
    [InlineData("@penelopes_shuttle mana=0 end", "health 69")]
    [InlineData("@beggars_bowl end", "mana 4")]
    [InlineData("@beggars_bowl +1 end", "mana 3")]
    [InlineData("@tortoise_shell +1 1 +1 1 end", "B11 1")]
    [InlineData("@tortoise_shell +1 1 +1 1 +1 1 end", "B11 0")]
    [InlineData("@salamander_wool health=40 +1004 1004 +3052 3052", "health 40.7")]
    [InlineData("@salamander_wool health=40 theirP1501=10 end", "health 35.7")]
    [InlineData("@midas_glove end +1 1", "mana 3")]
    [InlineData("@achilles_sandal +1004 1004 end", "damage 12, health 68")]
    [InlineData("@gleipnir theirhealth=105 +1004 1004 end", "health 74")]
    [InlineData("@gleipnir theirhealth=105 +1004 1004 end +1004 1004 end", "health 69")]
    [InlineData("@feather_of_maat block=9 end", "hand 5")]
    [InlineData("P700331=1 @feather_of_maat block=9 end", "hand 5")]
    [InlineData("@gjallarhorn skill", "hand 1")]
    [InlineData("@feather_of_maat end", "hand 4")]
    [InlineData("@pandoras_jar end", "hand 5")]
    [InlineData("@dagdas_cauldron health=40 +4 4", "block 3.2")]
    [InlineData("@nemean_pelt block=28 +2 2 end", "block 24.6")]
    [InlineData("@nemean_pelt block=10 +17 17", "health 10, block 29.6")]
    [InlineData("@fire_rat_robe P1501=10 block=5 end", "health 73.4")]
    [InlineData("@eye_of_horus ^6001 mana=9 +11 11 +11 11 +11 11", "block 3.2")]
    [InlineData("@eye_of_horus ^6004 end end end end", "hand 6, block 6.4")]
    [InlineData("@eye_of_horus +1 +1 +1 +1 +1 +1 +1 +1 ^6001 ^6001 ^6001 ^6001 ^6001 ^6001 ^6001 ^6001 end", "hand 12")]
    [InlineData("@pandoras_jar mana=9 +11 11 1 +11 11 +5 5 +5 5 +11 11", "C6001 2")]
    [InlineData("@stolen_ember mana=2 end", "health 59, mana 4")]
    [InlineData("@healers_staff health=40 end", "health 35.9")]
    [InlineData("@procrustes_ruler +1004 end 1004", "mana 3")]
    [InlineData("@cup_of_lethe +6002 end", "health 69")]
    [InlineData("@late_ferry end", "health 74")]
    [InlineData("@late_ferry end end", "health 69")]
    [InlineData("@nobodys_fleece end", "health 74")]
    [InlineData("@sleepless_night +1004 1004 +1004 1004", "damage 10")]
    [InlineData("@thunder_splinter", "damage 15")]
    [InlineData("@diamond_heart P1=10 end", "health 67.8")]
    [InlineData("@diamond_heart B700784=1 end", "health 72.8, B930 4")]
    [InlineData("@diamond_heart @stolen_ember mana=0 end", "B930 4")]
    public void A_relic_does_what_it_says(string script, string outcome) => CardScript.Check(script, outcome);

    [Theory]
    [InlineData("+2025 *13 2025", "mana 2, damage 12.5")]
    [InlineData("+2025 *14 2025", "mana 3, health 59")]
    [InlineData("+1004 1004 +2025 *15 2025", "souls 4")]
    [InlineData("+6002 *16 end", "health 69")]
    [InlineData("+23 23 +1004 *9 1004", "mana 3, damage 20")]
    [InlineData("theirB14=3 +3016 *5 3016", "block 7.2")] // the card multiplies what a gem adds, too
    public void A_gem_changes_its_card(string script, string outcome) => CardScript.Check(script, outcome);

    [Fact]
    public void The_relic_that_blocks_for_each_curse_does_so_whenever_the_curse_comes_round_again()
    {
        const int curse = 6004, draws = 11, anySkill = 141;
        using Arena arena = new(isSaved: false) { Stats = { [StatType.AmplifyBlock] = 10 }, Skills = [anySkill] };
        arena.Begin(monster: 1, deck: [new(curse, 0), new(draws, 0)]);
        foreach (var effect in ((string[])["eye_of_horus", "gjallarhorn"]).SelectMany(static relic => ConfigController.ConfigWorldItem.GetItems(relic)!.effect))
            arena.Hero.OnActiveEffect(effect, default, EffectSource.RelicEffect, 1);
        // The relic's own draw brings the only curse a second time, which then draws no more until the player has decided something.
        Assert.True(arena.Play(0));
        Assert.Equal(8, arena.Hero.armorManager.CurrentBlock);
        Assert.True(arena.Hero.skillManager.skillBehaviors[0].OnActiveSkill());
        arena.WaitForPlayer();
        Assert.Equal(16, arena.Hero.armorManager.CurrentBlock);
        arena.EndTurn();
        Assert.Equal(8, arena.Hero.armorManager.CurrentBlock);
    }

    /// <summary>The first card lets the next ones be paid with Health.</summary>
    [Fact]
    public void Healers_staff_forbids_what_is_paid_with_health_even_if_it_costs_none()
    {
        const int slipTheChain = 2039, needle = 1, staff = 925;
        using Arena arena = new(isSaved: false);
        arena.Begin(monster: 1, deck: []);
        arena.Hero.passiveManager.InitBuff(staff, 1, EffectSource.RelicEffect);
        arena.Hero.AddCardById(new(slipTheChain, 0), false, null);
        var free = arena.Hero.AddCardById(new(needle, 0), false, null)!;
        Assert.True(arena.Hero.IsPlayable(free));

        Assert.True(arena.Play(0));

        Assert.Equal((0f, false), (free.Cost, arena.Hero.IsPlayable(free)));
    }

    [Fact]
    public void Cards_that_copy_and_play_each_other_come_to_an_end()
    {
        const int playsDearest = 2077, copiesLast = 1033, worksTwice = 9, isKept = 3;
        using Arena arena = new(isSaved: false) { Gems = [worksTwice, isKept] };
        arena.Begin(monster: 1, deck: [new(playsDearest, 0), new(copiesLast, 0)]);
        Play(playsDearest);
        arena.EndTurn();
        Play(copiesLast);
        Play(playsDearest);
        Assert.Empty(arena.Errors);

        void Play(int number) => Assert.True(arena.Play(arena.Hero.GetHand()!.FindIndex(card => card.id.x == number)));
    }

    [Fact]
    public void The_player_is_told_when_the_bag_has_no_room_for_a_thing_from_a_chest()
    {
        using Journey run = new();
        List<string> told = [];
        FlashNoti.Shown = (text, _) => told.Add(text);
        PlayerConsumableItem salve = new(ConsumableItemType.UsableConsumableItem, (int)UsableConsumableItemType.HealingSalve, 1);
        for (int i = 0; i < 4; i++) TreasureContainer.GlobalSelectReward(new(TreasureType.ConsumableItem, salve), default, null, null);
        FlashNoti.Shown = null;
        Assert.Equal((3, Texts.General("bag_has_no_room")), (WorldInformation.GetStackUsableItem(UsableConsumableItemType.HealingSalve, false), told.Single()));
    }

    [Fact]
    public void Gems_are_counted_alike_before_and_after_a_restart()
    {
        using Journey run = new();
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 1, 3);
        int counted = WorldInformation.GetGemCount();
        run.Load();
        Assert.Equal((3, 3), (counted, WorldInformation.GetGemCount()));
    }

    [Fact]
    public void Every_elite_leaves_a_relic_of_the_map_that_the_hero_lacks_and_can_use_and_the_chest_survives_a_restart()
    {
        using Journey run = new();
        GameManager.CurrentGameMode = GameMode.Campaign;
        DataAPIController.SetData(new CurrentCampaignData { currentMapID = 2 }, DataPath.CURRENT_CAMPAIGN_DATA);
        RewardController rewards = new();
        List<WorldItemDataSO> expected = [.. ConfigController.ConfigWorldItem.Records.Where(relic =>
            relic is { dropWeight: > 0, firstMap: <= 2, neededCard: CardType.All })];
        for (int i = 0; i < expected.Count; i++)
        {
            Assert.Null(RelicRewardManager.GetReward(EnemyTier.Monster));
            rewards.RollCombatReward(EnemyTier.EliteMonster);
            run.Load();
            var chest = OpenRewardData.TreasureFromCombatData(DataAPIController.GetData<CombatRewardData>(DataPath.COMBAT_REWARD));
            if (chest.Find(reward => reward.type == TreasureType.WorldItem) is { } relic) TreasureContainer.GlobalSelectReward(relic, default, null, null);
        }
        Assert.Equal(expected.Select(relic => (relic.key, relic.maxStack)).Order(), run.World.GetAllWorldItem().Select(item => (item.Key, item.Stack)).Order());
        Assert.Empty(RelicRewardManager.Pool());
        const int spark = 3052;
        DataAPIController.SetData<List<CardInHandData>>([new(new Int2(spark, 0))], DataPath.LIST_DECK_DATA_CHARACTER);
        Assert.Equal(["salamander_wool"], RelicRewardManager.Pool().Select(static relic => relic.key));
    }

    [Theory]
    [InlineData(GameMode.Campaign, 2, EnemyTier.Monster, null, false)]
    [InlineData(GameMode.Campaign, 3, EnemyTier.Monster, null, true)]
    [InlineData(GameMode.Campaign, 3, EnemyTier.Monster, "heavy_load", true)]
    [InlineData(GameMode.Campaign, 3, EnemyTier.Monster, "nail_of_talos", false)]
    [InlineData(GameMode.Campaign, 9, EnemyTier.Boss, null, false)]
    [InlineData(GameMode.Endless, 3, EnemyTier.Monster, null, false)]
    public void In_the_campaign_the_first_relic_is_certain_from_the_third_stage_on(GameMode mode, int stage, EnemyTier tier, string? held, bool isFound)
    {
        using Journey run = new();
        GameManager.CurrentGameMode = mode;
        DataAPIController.SetData(new CurrentCampaignData { currentMapID = 1 }, DataPath.CURRENT_CAMPAIGN_DATA);
        DataAPIController.SetData(stage, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        if (held is not null) WorldInformation.AddWorldItem(held, 1);
        Assert.Equal(isFound, RelicRewardManager.GetReward(tier) is not null);
    }
}
