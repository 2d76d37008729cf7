using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>A puzzle with one attempt, which starts at once. Leaving the run restarts it; losing brings five curses.</summary>
public sealed class CustomChallengeEvent : ChallengeEvent
{
    const int Curses = 5;
    const string Failed = "Failed";

    public override StageEventType Type => StageEventType.CustomChallenge;

    protected override string Opening => KEY_SKIP_DIALOGUE;

    public override void InitEvent()
    {
        if (Saved.currentDialogue == Opening || IsLeftUndecided) Attempt();
        else base.InitEvent();
    }

    protected override DialogueDataSO? Dialogue(string name) => name == Opening ? null : base.Dialogue(name);

    protected override void GoOn(string place)
    {
        if (place == Failed) Say(place, () => EndWithCurses(ConfigCardData.PetrifiedID, Curses));
        else base.GoOn(place);
    }

    protected override void OnFailChallenge() => GoOnAfterBattle(Failed);
}
