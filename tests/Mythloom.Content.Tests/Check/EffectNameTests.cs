using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

public class EffectNameTests
{
    /// <summary>A battle can show both, and the player tells them apart by their names.</summary>
    [Fact]
    public void Two_effects_of_one_name_follow_the_same_rule()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        List<(int Id, IEffectLocalizeData Row)> shown =
        [
            .. ConfigController.ConfigBuffData.Records.Where(static buff => buff.isShowIcon).Select(static buff => (buff.id, buff)),
            .. ConfigController.ConfigPassiveData.Records.Where(static passive => passive.isShowIcon).Select(static passive => (passive.id, passive)),
        ];

        var mistakes = shown.Where(static effect => effect.Row.KeyLocalize != "")
            .GroupBy(static effect => Texts.Keyword(effect.Row.KeyLocalize + "_kt"))
            .Where(static effects => effects.Select(static effect => RuleOf(effect.Id, effect.Row)).Distinct().Count() > 1)
            .Select(static effects => $"{effects.Key}: {string.Join(", ", effects.Select(static effect => effect.Id))}");

        Assert.Empty(mistakes);
    }

    /// <summary>The levels of a class passive or a hardship never meet, so they count as one rule.</summary>
    static string RuleOf(int id, IEffectLocalizeData row) => IsLevel(id) ? row.KeyLocalize : RuleTexts.Get("Keyword", row.KeyLocalize + "_kd", row);

    /// <summary>Hardships are numbered from 300, the passives of the class 201 from 20110 and 20120.</summary>
    static bool IsLevel(int id) => id is >= 300 and < 400 || id >= 10000 && id % 100 is (>= 10 and <= 12) or (>= 20 and <= 22);
}
