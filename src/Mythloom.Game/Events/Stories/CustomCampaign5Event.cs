using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;

namespace Mythloom.Game.Events;

/// <summary>A lost child asks for shelter. Giving it pays a Raw Bead; refusing leads to a battle on each stage, and to a last choice.</summary>
public sealed class CustomCampaign5Event : TwoPartStory
{
    const int Kind = 1, FirstBattle = 505, SecondBattle = 514, Jinxes = 4;
    const string Sheltered = "Shelter", Refused = "Refuse", Thanks = "Thanks", Grudge = "Grudge", LastChoice = "Tail", Kept = "Keep";
    const UsableConsumableItemType Gift = UsableConsumableItemType.GemOre;

    public override StageEventType Type => StageEventType.CustomCampaign5;

    public override void OnPerform(int index, Vector2 pos)
    {
        if (Saved.currentDialogue == LastChoice)
        {
            GoOn(index == Kind ? "Return" : Kept);
            return;
        }
        RememberAnswer(index);
        GoOn(index == Kind ? Sheltered : Refused);
    }

    protected override void QuoteValues() => QuoteItem(Gift);

    protected override string SecondOpening(int answer) => answer == Kind ? Thanks : Grudge;

    protected override void GoOn(string place) => Say(place, place switch
    {
        Sheltered => () => EndWithGift(Item.Consumable(Gift, 1)),
        Refused => () => Attack(FirstBattle),
        Grudge => () => Attack(SecondBattle),
        Thanks => EndInPeace,
        Kept => AddJinxes,
        _ => null,
    });

    protected override EventBattle CreateBattle() => new(Saved.idChallenge == SecondBattle ? () => GoOnAfterBattle(LastChoice) : EndAfterBattle);

    void Attack(int battle)
    {
        Store(record => record.idChallenge = battle);
        FightFixedBattle(battle);
    }

    void EndInPeace()
    {
        QuestnAchievementController.instance.AddNonDC(TaskType.EndExecuteEvent, 1, Kind);
        End();
    }

    void AddJinxes()
    {
        AddCurses(Enumerable.Repeat(ConfigCardData.JinxID, Jinxes));
        Say("Jinxed");
    }
}
