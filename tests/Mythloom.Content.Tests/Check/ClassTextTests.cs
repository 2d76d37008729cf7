using System.Text.RegularExpressions;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

public class ClassTextTests
{
    /// <summary>A battle shows the numbers of these as stacks, which no text names.</summary>
    static readonly int[] ShownAsStacks = [403, 404];

    /// <summary>The text of a class has the numbers of all levels, while a battle explains the passive of one.</summary>
    [Fact]
    public void The_text_of_each_main_passive_says_what_it_does_at_every_level()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var wrong =
            from row in ConfigController.ConfigInitCardDeck.Records
            where !ShownAsStacks.Contains(row.RootId)
            let text = Texts.Character($"main_class_passive_{row.RootId}")
            let effects = ConfigController.ConfigPassiveClass.GetRecordByKeySearch(row.idMainPassive)!.effects
            let explained = string.Join(' ', effects.Select(Explanation))
            from number in Regex.Matches(text, $"<link={row.Level}>(.*?)</link>").Select(static match => match.Groups[1].Value)
            where !Regex.IsMatch(explained, $@"\b{number}\b")
            select $"{row.id}: \"{text}\" says {number}, but a battle explains \"{explained}\"";
        Assert.True(!wrong.Any(), string.Join("\n", wrong));
    }

    /// <summary>A level costs the same books in each class, and a great leap would make one of them the only one worth them.</summary>
    [Fact]
    public void No_level_of_a_class_makes_a_number_three_times_as_large()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var leaps =
            from root in ConfigController.ConfigInitCardDeck.Records.Select(static row => row.RootId).Distinct()
            from passive in new[] { "main", "sub" }
            from Match match in Regex.Matches(Texts.Character($"{passive}_class_passive_{root}"), @"<link=1>(\d+).*?<link=2>(\d+).*?<link=3>(\d+)")
            let levels = match.Groups.Values.Skip(1).Select(static number => int.Parse(number.Value)).ToList()
            where levels.Zip(levels.Skip(1)).Any(static step => step.First > 0 && step.Second >= 3 * step.First)
            select $"{passive} passive of {root}: {string.Join('/', levels)}";
        Assert.Empty(leaps);
    }

    /// <summary>Each level is also shown alone, and would read "gain 1 Charges".</summary>
    [Fact]
    public void No_number_that_is_1_at_some_level_stands_before_a_plural()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var texts = ConfigController.ConfigInitCardDeck.Records.Select(static row => row.RootId).Distinct()
            .SelectMany(static root => new[] { Texts.Character($"main_class_passive_{root}"), Texts.Character($"sub_class_passive_{root}") });
        Assert.DoesNotContain(texts, static text => Regex.IsMatch(text, @"<link=\d>1</link>\S* \w+s\b"));
    }

    static string Explanation(PassiveActiveEffectData effect)
    {
        IEffectLocalizeData? row = effect.type switch
        {
            PassiveActiveEffect.ActivePassive => ConfigController.ConfigPassiveData.GetRecordByKeySearch(effect.idEffect),
            PassiveActiveEffect.ActiveBuff => ConfigController.ConfigBuffData.GetRecordByKeySearch(effect.idEffect),
            _ => null,
        };
        return row is null ? $"{effect.parameters.parameters[0]}"
            : RuleTexts.Get(GameConfig.KEYWORD_LOCALIZE_TABLE, row.KeyLocalize + "_kd", row,
                LocalizeUtility.GetSkillLocalizeParameters(row.LocalizeParameters));
    }
}
