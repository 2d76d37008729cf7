using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

public class ClassTextTests
{
    /// <summary>The text of a class holds the numbers of all levels, while the battle takes them from the passive of one.</summary>
    [Fact]
    public void The_text_of_each_main_passive_says_what_it_does_at_every_level()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var wrong =
            from row in ConfigController.ConfigInitCardDeck.Records
            let text = Texts.Character($"main_class_passive_{row.RootId}")
            from effect in ConfigController.ConfigPassiveClass.GetRecordByKeySearch(row.idMainPassive)!.effects
            where effect.type == PassiveActiveEffect.ActivePassive
            from number in ConfigController.ConfigPassiveData.GetRecordByKeySearch(effect.idEffect)!.localizeParameters
            where !text.Contains($"<link={row.Level}>{number.Param[0]}</link>")
            select $"{row.id}: {number.Param[0]} is missing in \"{text}\"";
        Assert.Empty(wrong);
    }
}
