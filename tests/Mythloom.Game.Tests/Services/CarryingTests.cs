using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Services;

/// <summary>Supplies, presets and the paid start of an endless run.</summary>
public sealed class CarryingTests : IDisposable
{
    /// <summary>The light kind weighs 2 and the heavy one 3. The hero can carry 10.</summary>
    const int Hero = 17, Light = 1, Heavy = 4, NotStored = 2;

    readonly SavedGame _game = new();

    public CarryingTests() => DataAPIController.SetData(
        new Dictionary<string, Item> { ["K_1"] = Item.Consumable(Light, 2), ["K_4"] = Item.Consumable(Heavy, 5) }, DataPath.CONSUMABLE_ITEM_DATA);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_loadout_moves_only_what_is_there_and_fits_and_leaves_the_save_alone()
    {
        var loadout = Loadout.ForRun(Hero, [Item.Consumable(Light, 2), Item.Consumable(NotStored, 9)]);
        Assert.Equal([Item.Consumable(Heavy, 5)], loadout.Stock);
        Assert.False(loadout.Put(Item.Consumable(Light, 1)));
        Assert.False(loadout.Put(Item.Consumable(Heavy, 3)));
        Assert.True(loadout.Put(Item.Consumable(Heavy, 2)));
        Assert.False(loadout.Remove(Item.Consumable(Heavy, 3)));
        Assert.Equal((10, false, 5), (loadout.Weight, loadout.IsOverweight, Stored(Heavy)));

        loadout.ResetAll();
        Assert.Empty(loadout.Carried);
        Assert.Equal([Item.Consumable(Heavy, 5), Item.Consumable(Light, 2)], loadout.Stock);
    }

    [Fact]
    public void Supplies_whose_weight_exceeds_every_number_are_too_heavy()
    {
        DataAPIController.SetData(Item.Consumable(Light, int.MaxValue), DataPath.CONSUMABLE_ITEM_DATA, Light);
        var loadout = Loadout.ForRun(Hero, [Item.Consumable(Light, 1)]);
        Assert.False(loadout.Put(Item.Consumable(Light, 1_500_000_000)));
        Assert.False(loadout.Put(Item.Consumable(Light, int.MaxValue - 1)));
    }

    [Fact]
    public void The_stock_of_a_preset_never_runs_out_nor_overflows()
    {
        var loadout = Loadout.ForPreset([]);
        Assert.Equal(loadout.MaxWeight / 3, loadout.Largest(Item.Consumable(Heavy, int.MaxValue)));
        Assert.True(loadout.Put(Item.Consumable(Heavy, 2)) && loadout.Remove(Item.Consumable(Heavy, 2)));
        Assert.Equal(Enumerable.Repeat(int.MaxValue, 15), loadout.Stock.Select(stack => stack.amount));
    }

    [Fact]
    public void Presets_keep_their_order_beyond_ten_and_close_up_after_a_deletion()
    {
        while (InventoryPresets.All.Count > 0) InventoryPresets.Delete(0);
        for (int i = 0; i < 12; i++) InventoryPresets.Add(new($"{i}", []));
        InventoryPresets.Delete(1);
        InventoryPresets.Delete(40);
        InventoryPresets.Rename(0, " ");
        InventoryPresets.Rename(1, "two");

        Assert.Equal("0 two 3 4 5 6 7 8 9 10 11", string.Join(' ', InventoryPresets.All.Select(preset => preset.presetName)));
        Assert.Equal("11", DataAPIController.GetData<InventoryPresetData>(DataPath.INVENTORY_PRESET_DATA, 10).presetName);
    }

    [Fact]
    public void The_first_presets_are_named_in_the_player_s_language_until_he_renames_them()
    {
        InventoryPresets.Rename(1, "Mine");
        Texts.Language = "de";
        InventoryPresets.Delete(2);
        string german = Names();
        Texts.Language = Texts.English;
        Assert.Equal(("Perlenbeutel, Mine", "Bead bag, Mine"), (german, Names()));

        static string Names() => string.Join(", ", InventoryPresets.All.Select(preset => preset.presetName));
    }

    [Theory]
    [InlineData(CurrencyType.Gold, 120, true)]
    [InlineData(CurrencyType.Gold, 119, false)]
    [InlineData(CurrencyType.Diamonds, 12, true)]
    public void Only_what_is_missing_is_bought_all_or_nothing(CurrencyType currency, int money, bool isBought)
    {
        DataAPIController.SetData(money, DataPath.DIC_CURRENCY_DATA, currency);
        Assert.Equal(isBought, InventoryPresets.TryBuyMissing([Item.Consumable(Light, 4), Item.Consumable(Heavy, 1)], currency));
        Assert.Equal((isBought ? 0 : money, isBought ? 4 : 2, 5), (Item.GetItemAmount(Item.Currency(currency, 0)), Stored(Light), Stored(Heavy)));
    }

    [Theory]
    [InlineData(1, 1, 0, false, EndlessEntryResult.NotEnoughEnergy)]
    [InlineData(181, 1, 99, false, EndlessEntryResult.Locked)]
    [InlineData(1, 4, 99, false, EndlessEntryResult.Overweight)]
    [InlineData(1, 1, 99, true, EndlessEntryResult.StoredRun)]
    public void A_refused_start_changes_nothing(int stage, int amount, int energy, bool hasRun, EndlessEntryResult result)
    {
        if (hasRun) EndlessEntry.TryCreateRun(new() { idCharacter = Hero, startStage = 61 }, isFree: true);
        DataAPIController.SetData(energy, DataPath.DIC_CURRENCY_DATA, CurrencyType.Energy);

        EndlessRunStart start = new() { idCharacter = Hero, startStage = stage, starterPack = [Item.Consumable(Heavy, amount)] };
        Assert.Equal(result, EndlessEntry.TryCreateRun(start, isFree: false));
        Assert.Equal((energy, 5), (Item.GetItemAmount(Item.Currency(CurrencyType.Energy, 0)), Stored(Heavy)));
        Assert.Equal(hasRun ? 61 : null, DataAPIController.GetData<EndlessModeData?>(DataPath.ENDLESS_MODE_DATA)?.adventureData!.stage);
    }

    [Fact]
    public void A_run_takes_no_more_than_is_stored_and_gives_it_back_when_it_is_given_up()
    {
        EndlessEntry.TryCreateRun(new() { idCharacter = Hero, startStage = 1, starterPack = [Item.Consumable(Light, 5)] }, isFree: true);
        Assert.Equal(0, Stored(Light));
        EndlessSettlement.OnCaculateRunResult(isForced: false);
        Assert.Equal(2, Stored(Light));
    }

    static int Stored(int kind) => Item.GetItemAmount(Item.Consumable(kind, 0));
}
