using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>An answer in a special event: its actions run, then its dialogue follows.</summary>
public sealed class SpecialEventBranchSO(LocalText response) : IDialogueChoice
{
    [UnusedByGame]
    public LocalText Response => response;

    /// <summary>The indices of the choices that lead here from the event's first dialogue.</summary>
    public int[] BranchID { get; private set; } = [];

    /// <summary>The answer is offered only while all of them are met.</summary>
    public List<SpecialEventConditionData> Conditions { get; init; } = [];

    public List<SpecialEventBranchActionSO> Actions { get; } = [];

    /// <summary>Without lines the event ends after the actions.</summary>
    public SpecialEventDialogueData NextDialogue { get; } = new();

    /// <summary>What it asks for, and the whole bargain if it has a price: curses, relics or a hard fight. Plain gifts stay a surprise.</summary>
    public IReadOnlyCollection<string> Links
    {
        get
        {
            List<SpecialEventBranchActionSO> actions = [.. ActionsToNextChoice];
            bool hasPrice = actions.Exists(static action => action.IsPrice);
            return [.. Conditions.SelectMany(LinksOf), .. hasPrice ? actions.SelectMany(static action => action.Links) : []];
        }
    }

    public bool IsOffered => Conditions.TrueForAll(WorldCondition.GetConditionValue);

    /// <summary>Whether it takes nothing and leads to no battle.</summary>
    public bool IsFree => !ActionsToNextChoice.Any(static action => IsLoss(action) || action is FixBattleEventBranchActionSO);

    /// <summary>Whether it has a price, and the bag has no room for anything that it brings. Meetings that follow don't count.</summary>
    public bool IsForNothing
    {
        get
        {
            List<SpecialEventBranchActionSO> actions = [.. ActionsToNextChoice];
            return actions.Exists(IsLoss) && actions.Exists(static action => action is RecieveRewardActionSO)
                && actions.TrueForAll(static action => IsLoss(action) || action is RecieveRewardActionSO { HasNoRoom: true } or AddSpecialEventBranchActionSO);
        }
    }

    /// <summary>A single answer is only a button that continues.</summary>
    IEnumerable<SpecialEventBranchActionSO> ActionsToNextChoice =>
        [.. Actions, .. NextDialogue.finishAction, .. NextDialogue.Choices is [var next] ? next.ActionsToNextChoice : []];

    public void SetChoice(LocalLabel label) => label.Source = response;

    public void SetBranchID(int[] ids, int index) => NextDialogue.SetBranchID(BranchID = [.. ids, index]);

    /// <summary>Whether an action only takes something, or brings something harmful.</summary>
    static bool IsLoss(SpecialEventBranchActionSO action) => action is PayBranchActionSO or RobbingBranchActionSO or GiveBlacksmithGems
        or AddWorldItemActionSO { IsPrice: true } or InsertDeckActionSO { IsPrice: true };

    static IEnumerable<string> LinksOf(SpecialEventConditionData condition) => condition.type switch
    {
        WorldConditionType.CardInDeck => [KeywordTooltipDataExtension.LinkToCard(condition.paramaters[0])],
        WorldConditionType.HoldingWorldItem when condition.paramaters is [] => [KeywordTooltipDataExtension.LinkToRelic(condition.Key)],
        _ => [],
    };
}
