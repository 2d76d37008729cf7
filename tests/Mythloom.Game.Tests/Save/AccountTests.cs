using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Save;

public sealed class AccountTests : IDisposable
{
    readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Amounts_change_within_their_limits()
    {
        const string path = DataPath.WEEKLY_PASS_POINT;
        var results = new[]
        {
            (3, DataAPIController.ChangeAmountIntData(3, path, true)),
            (0, DataAPIController.ChangeAmountIntData(-5, path, true)),
            (-2, DataAPIController.ChangeAmountIntData(-2, path, false)),
            (6, DataAPIController.ChangeAmountIntData(50, path, 0, 6)),
            (10, DataAPIController.ChangeAmountIntData(0, path, 10, 6)),
            (int.MaxValue, DataAPIController.ChangeAmountIntData(int.MaxValue, path, true)),
            (4, DataAPIController.ChangeAmountIntData(4, DataPath.PLAYER_DATA_COLLECTION, "wins", true)),
            (9, DataAPIController.AddValueCollection("wins", 5)),
        };
        Assert.All(results, result => Assert.Equal(result.Item1, result.Item2));

        DataPath.SetupModePath("tutorials/adventureData");
        DataAPIController.SetData(new AdventureData { currentHp = 5 }, DataPath.RunRoot);
        Assert.Equal(2.5f, DataAPIController.ChangeAmountFloatData(-2.5f, DataPath.CURRENT_HP_DATA_CHARACTER, true));
        Assert.Equal(0, DataAPIController.ChangeAmountFloatData(float.NaN, DataPath.CURRENT_HP_DATA_CHARACTER, true));
        Assert.Equal(8, DataAPIController.ChangeAmountFloatData(float.NaN, DataPath.CURRENT_HP_DATA_CHARACTER, 1, 8));
    }

    [Fact]
    public void Only_currencies_can_be_paid()
    {
        DataAPIController.SetData(20, DataPath.DIC_CURRENCY_DATA, CurrencyType.Gold);
        DataAPIController.SetData(3, DataPath.DIC_CLASS_CURRENCY_DATA, 101);
        DataPath.SetupModePath("tutorials/adventureData");
        DataAPIController.SetData(new AdventureData(), DataPath.RunRoot);
        DataAPIController.SetData(5, DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Gold);

        Assert.True(Has(InventoryAddess.General, ItemType.Currency, (int)CurrencyType.Gold, 20));
        Assert.False(Has(InventoryAddess.General, ItemType.Currency, (int)CurrencyType.Gold, 21));
        Assert.False(Has(InventoryAddess.Adventure, ItemType.Currency, (int)CurrencyType.Gold, 6));
        Assert.True(Has(InventoryAddess.General, ItemType.ClassCurrency, 101, 3));
        Assert.False(Has(InventoryAddess.General, ItemType.Hero, 17, 0));
        Assert.False(DataAPIController.IsEnoughShardToEnhanhce(17, 10_000));

        static bool Has(InventoryAddess address, ItemType type, int id, int amount) => DataAPIController.IsHavingEnoughItem(address, new(type, id, amount));
    }

    /// <summary>The game starts on a Monday.</summary>
    [Fact]
    public void Each_week_begins_once_and_not_in_a_battle()
    {
        int exchanges = ConfigController.ConfigPlayerStamina.convertStoneTimePerWeek;
        Assert.False(IsNewWeek(daysLater: 0));
        Assert.False(IsNewWeek(daysLater: 6));

        DataAPIController.SwitchToTempData();
        Assert.False(IsNewWeek(daysLater: 1));
        DataAPIController.SwitchToMainData(false);
        Assert.True(IsNewWeek(daysLater: 0));
        Assert.False(IsNewWeek(daysLater: 0));
        Assert.True(IsNewWeek(daysLater: 20));
        Assert.False(IsNewWeek(daysLater: -14));
        Assert.False(IsNewWeek(daysLater: 14));
        Assert.True(IsNewWeek(daysLater: 4000));
        Assert.Equal(exchanges, DataAPIController.GetData<int>(DataPath.TIME_CONVERT_STAMINA_STONE_REMAIN));

        bool IsNewWeek(int daysLater)
        {
            _game.Stage.UtcNow += TimeSpan.FromDays(daysLater);
            _game.Stage.Step();
            DataAPIController.SetData(1, "weeklyIAPPackCount", "pack");
            TimerUtility.Tick(1);
            return DataAPIController.GetData<int>("weeklyIAPPackCount", "pack") == 0;
        }
    }

    [Fact]
    public void The_quests_of_a_day_last_until_midnight()
    {
        DataAPIController.SetData(5, DataPath.DAILY_QUEST_CURRENT_POINT);
        DataAPIController.CreateNewDailyQuestData();
        Assert.Equal(0, DataAPIController.GetData<int>(DataPath.DAILY_QUEST_CURRENT_POINT));
        Assert.Equal(Clock.UtcNow.Date.AddDays(1), DataAPIController.DailyQuestNexResetTime);
    }

    [Fact]
    public void A_hero_wears_the_skin_chosen_last()
    {
        DataAPIController.SetData(new PlayerHeroData { id = 17 }, DataPath.UNLOCKED_CHARACTERS, 17);
        Assert.Equal(17, DataAPIController.GetEquippedSkinId(17));
        DataAPIController.TrySetCharacterSkin(17, 1701);
        Assert.Equal((1701, 1701),
            (DataAPIController.GetEquippedSkinId(17), DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, 17).equipedSkin));
    }
}
