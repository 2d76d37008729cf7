using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Maps.NodeMapGen;
using Mythloom.Game.Services;
using Mythloom.Screens.Battle;
using NodeMap = Mythloom.Game.Save.NodeMapGen.NodeMap;

namespace Mythloom.Spare;

/// <summary>Console commands for manual tests: stats, a node map, the hero's panel, keyword styles and the reward popup.</summary>
public sealed class Testing(PlayerUIManager ui, ExecutersPredictData data)
{
    public NodeMap? map { get; private set; }

    public static void Test()
    {
        CharacterStat stat = new(.5f);
        Log.Information($"{MathUtility.MultiplyPercentByTime(-.1f, 2)}");
        stat.BaseValue = 90;
        stat.AddModifier(new(MathUtility.MultiplyPercentByTime(-.1f, 2), StatModType.BasePercent, 2, StatModLifeTimeType.AutoRemove, "1", null));
        stat.AddModifier(new(MathUtility.MultiplyPercentByTime(.1f, 4), StatModType.BasePercent, 2, StatModLifeTimeType.AutoRemove, "2", null));
        Log.Information($"{stat.Value}");
    }

    public static void TempGetStyle()
    {
        const string key = "god_strength";
        foreach (string style in LocalizeConfig.GetAllLocalizeKeywordStyle(key).Concat(LocalizeConfig.GetAllLocalizeKeywordStyleByDesKey("Keyword", key)))
            Log.Information(style);
    }

    /// <param name="hero">Shown three times as a duplicate.</param>
    public static void ShowReward(int hero = 17)
    {
        GachaResultData duplicate = new(Item.Hero(hero), Item.Currency(CurrencyType.Gold, 200));
        RewardPopupParam rewards = new([Item.Currency(1, 100), Item.Currency(2, 100), Item.Currency(3, 100)], [duplicate, duplicate, duplicate]);
        PopupController.instance.ShowPopup(rewards);
    }

    public void Gen() => map = MapGeneration.Gen(1);

    public void SetPredictData() => ui.SetPredictData(data);

    public void UnPredict() => ui.SetPredictData(null);

    public void SetHP(float value) => ui.SetCurrentHP(value);
}
