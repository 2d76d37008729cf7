using Mythloom.Tests.Save;

namespace Mythloom.Tests.Screens;

/// <summary>
/// Plays every kind of effect and every card of the tables with the hand on the screen and without a screen, with a forecast before each step and a restart at
/// the end.
/// </summary>
public sealed class EveryKindInBattleTests
{
    /// <summary>The cases of each family, and those without a forecast because they depend on chance, a choice or other cards.</summary>
    static readonly Dictionary<string, (Func<IEnumerable<KindCase>> Cases, string NotForetold)> Families = new()
    {
        ["executers"] = (KindCase.Executers, "ActiveAllCardInHand ActiveHighestCardCost CastRandomCardByCardType ChooseCardToActive "
            + "DrawAndExecuteUntilCardTypeNotMatch UsingSubSourceCountAsStrengthMul"),
        ["passives"] = (KindCase.Passives, "ActiveEffectByChance"),
        ["buffs"] = (KindCase.Buffs, ""),
        ["modifiers"] = (KindCase.Modifiers, ""),
        ["requests"] = (KindCase.Requests, "BurnToActivate"),
        ["cards"] = (KindCase.Cards, ""),
    };

    public static TheoryData<string> FamilyNames => [.. Families.Keys];

    [Theory]
    [MemberData(nameof(FamilyNames))]
    public void It_comes_to_the_same_seen_unseen_foretold_and_resumed(string family)
    {
        SavedGame.LoadTables();
        List<KindCase> cases = [.. Families[family].Cases()];
        List<string> faults = [];
        var unseen = PlayAll(isSeen: false);
        var seen = PlayAll(isSeen: true);
        foreach (var (i, kind) in cases.Index())
        {
            faults.AddRange(unseen[i].Zip(seen[i]).Where(pair => pair.First != pair.Second).Take(1)
                .Select(pair => $"{kind.Name}:\n  unseen {pair.First}\n  seen   {pair.Second}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        List<List<string>> PlayAll(bool isSeen)
        {
            using KindBattle battle = new(isSeen);
            var states = cases.ConvertAll(battle.Play);
            faults.AddRange(battle.Faults);
            faults.AddRange(battle.Refused.Select(name => $"{name}: could not be played"));
            var notForetold = Families[family].NotForetold.Split(' ').Concat(cases.Where(kind => !kind.IsForetold).Select(kind => kind.Name));
            faults.AddRange(battle.Misforetold.Except(notForetold).Select(name => $"{name}: the forecast was wrong"));
            return states;
        }
    }
}
