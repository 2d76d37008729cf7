using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A choice between an ordinary battle and a puzzle. Each lost or unused attempt at an unsolved puzzle costs a Bleed.</summary>
public sealed class ChallengeOrBattleEvent : ChallengeEvent
{
    const int MAX_TIME_RETRIED = 5;
    const int Puzzle = 1, Battle = 2, FixedBattle = 415;
    const string BeforePuzzle = "Puzzle", BeforeBattle = "Fight", Retry = "Retry", NoAttemptLeft = "Failed";

    /// <summary>Whether the puzzle is being played, so that leaving the run loses an attempt.</summary>
    public static bool IsAttempting => ExecuteEventState.RunningEvent == StageEventType.ChallengeOrBattle && Branch == Puzzle && IsLeftUndecided;

    public override StageEventType Type => StageEventType.ChallengeOrBattle;

    static int Branch => Saved.gemDropInsideFountain;

    static int AttemptsLeft => Saved.rollingValue;

    public override void RegisterEvent()
    {
        base.RegisterEvent();
        DialogueEventBroadcaster.BoolChoice += IsChooseChallengeEvent;
    }

    public override void UnregisterEvent()
    {
        base.UnregisterEvent();
        DialogueEventBroadcaster.BoolChoice -= IsChooseChallengeEvent;
    }

    /// <summary>Leaving the run during an attempt counts as losing it.</summary>
    public override void InitEvent()
    {
        if (Branch == Puzzle && IsLeftUndecided)
        {
            EventBattle.Forget();
            ComeBackTo(LoseAttempt());
        }
        base.InitEvent();
    }

    public override void OnPerform(int index, Vector2 pos)
    {
        DialogueEventBroadcaster.EndDialogue();
        DialogueUIController.instance.CloseUIDialogue(InThisRun(Attempt));
    }

    protected override void Prepare(StageEventDataPlayer record, EventSetup setup)
    {
        base.Prepare(record, setup);
        record.rollingValue = MAX_TIME_RETRIED;
    }

    protected override void QuoteValues() => Quote("challenge-attempt-left", AttemptsLeft);

    protected override void GoOn(string place)
    {
        if (place == BeforePuzzle) Say(place, Attempt);
        else if (place == BeforeBattle) Say(place, () => FightFixedBattle(FixedBattle));
        else if (place is Retry or NoAttemptLeft) Say(place, () => EndWithCurses(ConfigCardData.BleedID, AttemptsLeft));
        else base.GoOn(place);
    }

    protected override EventBattle CreateBattle() => Branch == Puzzle ? base.CreateBattle() : new(OnBattleWon);

    protected override void OnFailChallenge() => GoOnAfterBattle(LoseAttempt());

    /// <summary>Returns the dialogue that follows. After the last attempt, the curse is added when that dialogue ends.</summary>
    static string LoseAttempt()
    {
        if (AttemptsLeft <= 1) return NoAttemptLeft;
        Store(static record => record.rollingValue--);
        AddCurses([ConfigCardData.BleedID]);
        return Retry;
    }

    void IsChooseChallengeEvent(bool accept)
    {
        Store(record => record.gemDropInsideFountain = accept ? Puzzle : Battle);
        GoOn(accept ? BeforePuzzle : BeforeBattle);
    }

    void OnBattleWon()
    {
        QuestnAchievementController.instance.AddNonDC(TaskType.ExecuteEvent, 1, (int)Type);
        GoOnAfterBattle("Beaten");
    }
}
