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
}
