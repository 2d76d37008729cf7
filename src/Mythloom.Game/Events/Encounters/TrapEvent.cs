using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A die says whether the hero gets away with diamonds, or bleeds.</summary>
public sealed class TrapEvent : Encounter
{
    public override StageEventType Type => StageEventType.Trap;

    protected override string Stakes => Texts.Dialogue("trap_stakes", Punished.y + 1);

    static Int2 Punished => Settings.configTrapEvent!.punishmentRange;

    static bool IsCaught => Saved.rollingValue >= Punished.x && Saved.rollingValue <= Punished.y;

    static int Reward => CurrencyRewardManager.GetStageRewardByType(CurrencyType.Diamonds);

    public override void OnPerform(int index, Vector2 pos) => Roll();

    public override void OnEndCallback()
    {
        if (IsCaught)
        {
            EndCursed(ConfigCardData.BleedID);
            return;
        }
        ChangeMoney(CurrencyType.Diamonds, Reward);
        End();
    }

    protected override void Prepare(StageEventDataPlayer record, object?[] data) => record.rollingValue = Die();

    protected override void QuoteValues()
    {
        Quote("sprite-name", StringUtility.GetSpriteNameWithCurrency(CurrencyType.Diamonds));
        Quote("trap-reward", Reward);
        Quote("trap-least-pips", Punished.y + 1);
    }

    protected override void GoOn(string place)
    {
        if (place == EventDiceRoller.Rolling) Roll();
        else Say(place, place == startDialogue?.name ? Roll : null);
    }

    void Roll() => ShowDie(() => Say(IsCaught ? "Lose" : "Win"));
}
