using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A god offers some cards, of which the hero may take one.</summary>
public sealed class LuckyGodBlessingEvent : Encounter, ICardRewardManager
{
    public override StageEventType Type => StageEventType.LuckyGodBlessing;

    /// <summary>Called when the greeting ends: starts the choice.</summary>
    public override void OnEndCallback()
    {
        UnregisterEvent();
        ComeBackTo(KEY_SKIP_DIALOGUE);
        Ui.ShowCardReward(Saved.luckyGodBlessingData.ConvertAll(card => new CardInHandData(card)), this);
    }

    public bool IsSkipable() => true;

    public void OnSelected() => End();

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup) => record.luckyGodBlessingData =
        IsStory ? StoryCards() : RewardController.instance!.GetUniqueCardRewards();

    protected override void GoOn(string place)
    {
        if (place == KEY_SKIP_DIALOGUE) OnEndCallback();
        else Say(place);
    }

    /// <summary>The first three cards in the colour of a starting hero.</summary>
    static List<Int2> StoryCards() => WorldInformation.instance!.IdCharacter switch
    {
        17 => [new(1001, 0), new(1002, 0), new(1003, 0)],
        18 => [new(2001, 0), new(2002, 0), new(2003, 0)],
        19 => [new(3001, 0), new(3002, 0), new(3003, 0)],
        _ => [],
    };
}
