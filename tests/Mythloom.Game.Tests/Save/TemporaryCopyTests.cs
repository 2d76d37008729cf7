using Mythloom.Game.Save;

namespace Mythloom.Tests.Save;

/// <summary>A battle changes gold, whose root is part of the temporary copy, and a flag, whose root is not.</summary>
public sealed class TemporaryCopyTests : IDisposable
{
    readonly SavedGame _game = new();
    readonly List<bool> _settled = [];

    public TemporaryCopyTests()
    {
        Gold = 10;
        _game.Stage.Run(3);
        DataAPIController.OnTempDataSettled += _settled.Add;
    }

    static int Gold
    {
        get => DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, CurrencyType.Gold);
        set => DataAPIController.SetData(value, DataPath.DIC_CURRENCY_DATA, CurrencyType.Gold);
    }

    static int Flag
    {
        get => DataAPIController.GetData<int>(DataPath.CACHE_INT_FLAG, "flag");
        set => DataAPIController.SetData(value, DataPath.CACHE_INT_FLAG, "flag");
    }

    public void Dispose()
    {
        DataAPIController.OnTempDataSettled -= _settled.Add;
        _game.Dispose();
    }

    [Theory]
    [InlineData(true, 25)]
    [InlineData(false, 10)]
    public void A_battle_counts_as_a_whole_or_not_at_all(bool isWon, int gold)
    {
        DataAPIController.SwitchToTempData();
        Assert.True(DataAPIController.IsUsingTemporaryData);
        Assert.False(DataAPIController.IsSaveData);
        Gold = 25;
        Flag = 3;
        Assert.Equal((25, 3), (Gold, Flag));

        DataAPIController.SwitchToMainData(isWon);
        Assert.Equal((gold, 3), (Gold, Flag));
        Assert.Equal([isWon], _settled);
        Assert.True(DataAPIController.IsSaveData);
        _game.Stage.Run(3);
        _game.Crash();
        Assert.Equal((gold, 3), (Gold, Flag));
    }

    [Fact]
    public void A_checkpoint_outlives_a_crash_and_a_defeat()
    {
        DataAPIController.SwitchToTempData();
        Gold = 20;
        Flag = 1;
        DataAPIController.SaveTempData();
        Gold = 30;
        _game.Stage.Run(3);
        _game.Crash();
        Assert.Equal((20, 1), (Gold, Flag));

        DataAPIController.SwitchToTempData();
        Gold = 40;
        DataAPIController.SaveTempData();
        Gold = 50;
        DataAPIController.SwitchToMainData(false);
        Assert.Equal(40, Gold);
    }

    [Fact]
    public void What_is_forced_or_changed_in_place_follows_its_copy()
    {
        DataAPIController.SwitchToTempData();
        DataAPIController.ForceSetData(7, DataPath.WEEKLY_PASS_POINT);
        DataAPIController.ForceSetData(7, DataPath.PLAYER_DATA_COLLECTION, "seen");
        Assert.Equal(7, DataAPIController.GetValueCollection("seen"));
        DataAPIController.SwitchToMainData(false);
        Assert.Equal((7, 7), (DataAPIController.GetData<int>(DataPath.WEEKLY_PASS_POINT), DataAPIController.GetValueCollection("seen")));

        foreach (bool isWon in new[] { true, false })
        {
            DataAPIController.SwitchToTempData();
            DataAPIController.GetRefData<PlayerInfo>(DataPath.PLAYER_INFO).isUnlockedGacha = isWon;
            DataAPIController.SetRefData(DataPath.PLAYER_INFO);
            DataAPIController.SwitchToMainData(isWon);
            Assert.True(DataAPIController.GetData<PlayerInfo>(DataPath.PLAYER_INFO).isUnlockedGacha);
        }
    }

    [Fact]
    public void A_checkpoint_keeps_its_cards_when_the_battle_goes_on()
    {
        ClassData[] skills = [ClassData.NotAvailable, ClassData.NotAvailable, ClassData.NotAvailable, ClassData.NotAvailable];
        DataPath.SetupModePath(nameof(PlayerData.adventureData));
        DataAPIController.SetData(new AdventureData { combatData = new() { dataCharacterInCombat = new() { classData = skills } } }, DataPath.RunRoot);
        DataAPIController.SwitchToTempData();
        DataAPIController.SetData(new List<CardInHandData> { new("1001,0") }, DataPath.LIST_DECK_IN_HAND);
        DataAPIController.SaveTempData();
        DataAPIController.SetData(new List<CardInHandData>(), DataPath.LIST_DECK_IN_HAND);
        DataAPIController.SwitchToMainData(false);
        Assert.Equal([1001], DataAPIController.GetData<List<CardInHandData>>(DataPath.LIST_DECK_IN_HAND).Select(card => card.id.x));
    }

    /// <summary>First reads one record of the run and then the whole run. Both are changed in place.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_battle_holds_of_a_run_counts_from_checkpoint_to_checkpoint(bool isCheckpoint)
    {
        DataPath.SetupModePath(nameof(PlayerData.adventureData));
        DataAPIController.SetData(new AdventureData(), DataPath.RunRoot);
        DataAPIController.SwitchToTempData();
        DataAPIController.SetData(4f, DataPath.CURRENT_HP_DATA_CHARACTER);
        var state = DataAPIController.GetRefData<CurrentCombatState>(DataPath.CURRENT_COMBAT_STATE_DATA_CHARACTER);
        var run = DataAPIController.GetRefData<AdventureData>(DataPath.RunRoot);
        Assert.Same(state, run.combatData!.currentCombatState);
        Change(7);
        if (isCheckpoint) DataAPIController.SaveTempData();
        Change(9);
        DataAPIController.SwitchToMainData(false);

        var left = DataAPIController.GetRefData<AdventureData>(DataPath.RunRoot);
        var (round, passed) = (left.combatData!.currentCombatState.currentRound, left.worldInfo.fakeMerchantData.passTime);
        Assert.Equal(isCheckpoint ? (4, 7, 7) : (0, 1, 0), (left.currentHp, round, passed));

        void Change(int number) => (state.currentRound, run.worldInfo.fakeMerchantData.passTime) = (number, number);
    }

    /// <summary>The record is read first, and then a field below it for the first time.</summary>
    [Fact]
    public void A_record_that_is_held_stays_the_one_in_the_save()
    {
        DataPath.SetupModePath(nameof(PlayerData.adventureData));
        DataAPIController.SetData(new AdventureData { combatData = new() }, DataPath.RunRoot);
        DataAPIController.SwitchToTempData();
        var battle = DataAPIController.GetRefData<CombatData>(DataPath.COMBAT_DATA);
        Assert.Equal(PhaseType.AwakePhase, DataAPIController.GetData<PhaseType>(DataPath.CURRENT_COMBAT_PHASE));
        battle.currentCombatState = new() { currentPhase = PhaseType.EndPhase };
        Assert.Equal(PhaseType.EndPhase, DataAPIController.GetData<PhaseType>(DataPath.CURRENT_COMBAT_PHASE));
    }

    /// <summary>The main copy does not contain a run that was started on the temporary copy.</summary>
    [Fact]
    public void What_is_forced_reaches_a_run_that_has_just_begun()
    {
        DataAPIController.SwitchToTempData();
        DataAPIController.SetData(new CurrentCampaignData { adventureData = new() }, DataPath.CURRENT_CAMPAIGN_DATA);
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        DataAPIController.ForceSetData(3, DataPath.PLAYER_CARD_PLAYED_IN_TURN);
        DataAPIController.SwitchToMainData(true);
        Assert.Equal(3, DataAPIController.GetData<int>(DataPath.PLAYER_CARD_PLAYED_IN_TURN));
    }

    [Fact]
    public void Nobody_who_fails_at_the_end_of_a_battle_costs_it_its_outcome()
    {
        Action<bool> fails = _ => throw new InvalidOperationException("quests");
        DataAPIController.OnTempDataSettled += fails;
        DataAPIController.SwitchToTempData();
        Gold = 25;
        DataAPIController.SaveTempData();
        DataAPIController.SwitchToMainData(true);
        DataAPIController.OnTempDataSettled -= fails;
        Assert.Equal((25, true), (Gold, DataAPIController.IsSaveData));
    }

    /// <summary>Some rewards enable saving although the battle still uses the temporary copy.</summary>
    [Fact]
    public void Saving_in_the_middle_of_a_battle_costs_it_nothing()
    {
        DataAPIController.SwitchToTempData();
        DataAPIController.IsSaveData = true;
        Gold = 60;
        _game.Stage.Run(3);
        Assert.Equal(60, Gold);
        DataAPIController.SwitchToMainData(true);
        Assert.Equal(60, Gold);
    }

    [Fact]
    public void A_copy_of_the_save_has_the_newest_of_both()
    {
        DataAPIController.SwitchToTempData();
        Gold = 70;
        Flag = 5;
        var copy = DataAPIController.DataClone;
        Assert.Equal((70, 5), (copy.playerInventory.currencyData.currency["K_Gold"], copy.cacheIntFlag["K_flag"]));
        copy.cacheIntFlag.Clear();
        Assert.Equal(5, Flag);
    }
}
