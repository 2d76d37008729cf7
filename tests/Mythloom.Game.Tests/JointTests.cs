using System.Reflection;
using Mythloom.Game;
using Mythloom.Game.Save;

namespace Mythloom.Tests;

public class JointTests
{
    [Fact]
    public void An_open_joint_is_refused_by_name()
    {
        Joints.Check();
        var joined = QuestRules.IsMet;
        QuestRules.IsMet = null!;
        var refusal = Record.Exception(Joints.Check);
        QuestRules.IsMet = joined;
        Assert.Contains("QuestRules.IsMet", refusal?.Message);
    }

    /// <summary>Only marked properties are checked when the game starts, so this finds those without the mark.</summary>
    [Fact]
    public void Every_settable_hook_of_the_rules_is_a_joint()
    {
        string[] setWhileTheirOwnerLives = ["DataAdventureAPI.ModeLevelEnhance", "FlashNoti.Shown", "ToastController.Shown", "PlayForetellCard.Panel"];
        string[] notifications = ["DataBaseLocal.OnRefreshPlayerpref", "DataAPIController.OnUsingCurrency", "DungeonGenerateKeyAPI.OnUpdateTime"];
        Assert.Empty(typeof(Joints).Assembly.GetTypes()
            .SelectMany(type => type.GetProperties(BindingFlags.Static | BindingFlags.Public | BindingFlags.DeclaredOnly))
            .Where(hook => hook.PropertyType.IsSubclassOf(typeof(Delegate)) && hook.SetMethod is { IsPrivate: false })
            .Where(hook => !hook.IsDefined(typeof(JointAttribute)))
            .Select(hook => $"{hook.DeclaringType!.Name}.{hook.Name}").Except(setWhileTheirOwnerLives).Except(notifications));
    }
}
