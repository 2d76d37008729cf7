using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Combat;
using Mythloom.Tests.Run;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Heroes;

/// <summary>Heroes outside battle, and all of them together in battles.</summary>
public sealed class RosterTests
{
    const int Gilgamesh = 31, Loki = 67, Chimera = 611, Trophy = 700313;

    [Theory]
    [InlineData(311, UsableConsumableItemType.SoulEssence, new[] { 1, 2, 4 })]
    [InlineData(782, UsableConsumableItemType.GoldenFur, new[] { 2, 3, 5 })]
    [InlineData(671, UsableConsumableItemType.CorruptedWaterOfMimisbrunnr, new[] { 0, 0, 1 })]
    public void Won_battles_pay_what_the_passive_promises(int passive, UsableConsumableItemType thing, int[] byTier)
    {
        using Journey run = new();
        Stage.Root.Add(new CombatController());
        Lend(run, passive);
        Assert.Equal(byTier, new[] { EnemyTier.Monster, EnemyTier.EliteMonster, EnemyTier.Boss }.Select(tier => Paid(tier, thing)));
    }

    [Theory]
    [InlineData(311, UsableConsumableItemType.SoulEssence, EnemyTier.Boss, 40, 40)]
    [InlineData(782, UsableConsumableItemType.GoldenFur, EnemyTier.Boss, 40, 40)]
    [InlineData(671, UsableConsumableItemType.CorruptedWaterOfMimisbrunnr, EnemyTier.Boss, 1, 1)]
    [InlineData(991, UsableConsumableItemType.HealingSalve, EnemyTier.Boss, 500, 500)]
    [InlineData(991, UsableConsumableItemType.HealingSalve, EnemyTier.Monster, 60, 140)]
    public void Five_hundred_battles_pay_up_to_the_limit_or_by_the_chance(int passive, UsableConsumableItemType thing, EnemyTier tier, int least, int most)
    {
        using Journey run = new();
        Stage.Root.Add(new CombatController()).GiveSeed(1);
        Lend(run, passive);
        Assert.InRange(Enumerable.Range(0, 500).Sum(_ => Paid(tier, thing)), least, most);
    }

    [Theory]
    [InlineData(Loki, "WaterOfMimisbrunnr 1")]
    [InlineData(99, "HealingSalve 1")]
    public void A_run_begins_with_what_the_passive_promises(int hero, string gift)
    {
        using Journey run = new(hero);
        DataInventoryAPI.AddItem(Item.Hero(hero));
        RunStart.Begin();
        WorldInformation.ActivePendingAction();
        Assert.Equal([gift], run.Seen);
    }

    [Fact]
    public void Anansis_passive_makes_the_merchants_service_free()
    {
        using Journey run = new();
        Lend(run, 5001);
        Assert.True(WorldInformation.GetNPCData<MerchantNPCInfo>(NPC.Merchant).isFreeService);
    }

    [Theory]
    [InlineData(3, 4)]
    [InlineData(2, 3)]
    public void Anansis_passive_gives_mana_only_to_a_deck_without_twins(int thirdCard, int mana)
    {
        using Arena arena = new();
        arena.Begin(deck: [new(1, 0), new(2, 0), new(thirdCard, 0)], form: 500);
        Assert.Equal(mana, arena.Hero.GetEnergy(CardCostType.Mana));
    }

    [Fact]
    public void The_healing_of_Anubis_outlasts_the_battle()
    {
        using Arena arena = new();
        arena.Begin(deck: [new(1, 0)], form: 27);
        arena.Hero.SetHP(50, default);
        arena.Monster.SetHP(1, default);
        arena.Play(0);
        Assert.True(arena.IsWon);
        Assert.Equal(53, DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER), .01);
    }

    [Fact]
    public void Gilgamesh_fights_with_his_trophies_and_his_axe_adds_to_the_reward()
    {
        WorldInformation? world = null;
        using Arena arena = new(Gilgamesh, 201)
        {
            Skills = [70311],
            MakeWorld = () =>
            {
                world = WorldInformation.General(1, Gilgamesh);
                WorldInformation.ChangeConsumableItem(UsableConsumableItemType.SoulEssence, 4, isFromCarryInventory: false);
                WorldInformation.ChangeConsumableItem(UsableConsumableItemType.SoulEssence, 3, isFromCarryInventory: true);
            },
        };
        arena.Begin();
        using var _ = world;
        Assert.Equal(3, arena.Hero.GetStackBuff(StringUtility.ToBuffKey(Trophy)));

        Assert.True(arena.Hero.skillManager.skillBehaviors[0].OnActiveSkill());
        arena.WaitForPlayer();
        var rewards = DataAPIController.GetData<List<Item>>(DataPath.COMBAT_REWARD + "/listItemRewards");
        Assert.Contains(Item.Consumable(UsableConsumableItemType.SoulEssence, 1), rewards);
    }

    [Theory]
    [InlineData(-1, ClassData.NOT_AVAILABLE_ID)]
    [InlineData(501, 75011)]
    [InlineData(71, 70711)]
    public void Loki_has_the_skill_of_his_shape(int form, int skill)
    {
        using Arena arena = new(Loki) { Skills = [101, 111, 121, 70671] };
        arena.Begin(form: form);
        Assert.Equal(skill, arena.Hero.skillManager.uniqueSkillBehavior.id);
    }

    /// <summary>A form adds both its passives at any level, so the second passive of each hero is tested too.</summary>
    [Fact]
    public void Every_hero_fights_to_the_end_in_other_shapes_using_every_skill_that_is_ready()
    {
        List<ConfigCharacterRecord> shapes;
        List<int> heroes, skills;
        using (new SavedGame())
        {
            shapes = ConfigController.ConfigCharacter.Records.FindAll(character => character.HasUniqueSkill());
            heroes = ConfigController.ConfigCharacter.PlayableCharacter();
            skills = [.. ConfigController.ConfigAdditionalSkill.Records.Where(skill => !skill.isGodUniqueSkill).Select(skill => skill.id)];
        }
        Assert.Equal(30, heroes.Count);
        int seed = 0;
        foreach (var hero in shapes.Where(shape => heroes.Contains(shape.id)))
        {
            using Arena arena = new(hero.id, hero.recommendClass[0], isSaved: false);
            for (int battle = 0; battle < 8; battle++, seed++)
            {
                int form = shapes[seed % shapes.Count].id;
                arena.Skills = [skills[seed % skills.Count], skills[seed * 7 % skills.Count], 101, hero.uniqueSkillID.x];
                arena.Begin(621 + seed % 3, seed, Arena.MixedDeck(hero.recommendClass[0], seed), form);
                FightWithSkills(arena);
                Assert.True(arena.Ends == 1 && !arena.Errors.Any(), $"Hero {hero.id} as {form}, seed {seed}: {string.Join('\n', arena.Errors)}");
            }
        }
    }

    /// <summary>In a trial of arms, a hero is the enemy and has passives, but no hand, piles or skills.</summary>
    [Fact]
    public void The_passives_of_every_hero_work_for_an_enemy_too()
    {
        using Arena arena = new(isSaved: false);
        var enemy = ConfigController.ConfigMonsterData.GetRecordByKeySearch(Chimera)!;
        var own = enemy.passives;
        try
        {
            foreach (int hero in ConfigController.ConfigCharacter.PlayableCharacter())
            {
                enemy.passives = ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.lsPassiveData.ConvertAll(passive => passive.id);
                arena.Fight(Chimera, hero);
                Assert.True(arena.Ends == 1 && !arena.Errors.Any(), $"Hero {hero}: {string.Join('\n', arena.Errors)}");
            }
        }
        finally
        {
            enemy.passives = own;
        }
    }

    static void FightWithSkills(Arena arena)
    {
        for (int turn = 0; turn < 100 && arena.IsWon is null; turn++)
        {
            var skills = arena.Hero.skillManager;
            foreach (var skill in skills.skillBehaviors.Append(skills.uniqueSkillBehavior))
            {
                if (arena.IsWon is null && skill.OnActiveSkill()) arena.WaitForPlayer();
            }
            arena.PlayWell();
            arena.EndTurn();
        }
    }

    static void Lend(Journey run, int passive)
    {
        run.World.SetIDCharacter(17);
        run.World.WorldCharacterPassiveManager!.AddPassive(passive, EffectSource.CharacterEffect);
    }

    static int Paid(EnemyTier tier, UsableConsumableItemType thing)
    {
        DataAPIController.SetData(tier, DataPath.MONSTER_TIER);
        return OpenRewardData.TreasureFromCombatData(new()).Select(reward => (PlayerConsumableItem)reward.data).Where(item => item.id == (int)thing)
            .Sum(item => item.stack);
    }
}
