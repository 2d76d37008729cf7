using Mythloom.Game.Events;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>Answers dialogues by pointer.</summary>
public static class Reader
{
    /// <summary>Continues to the next question and chooses the answer with this number, starting at 1.</summary>
    public static void Answer(this Headless stage, int number)
    {
        stage.ReadUntil(() => IsAsked);
        stage.Tap($"Answer {number}");
    }

    /// <summary>Continues until the dialogue has closed, always with the first answer and the first roll. Does nothing if no dialogue is open.</summary>
    public static void ReadToTheEnd(this Headless stage)
    {
        stage.ReadUntil(() => IsAsked || !DialogueEventBroadcaster.IsActive());
        for (int answers = 0; IsAsked; answers++)
        {
            Assert.True(answers < 20, "The first answers lead in a circle.");
            stage.Tap("Answer 1");
            stage.ReadUntil(() => IsAsked || !DialogueEventBroadcaster.IsActive());
        }
    }

    static bool IsAsked => DialogueEventBroadcaster.makeDialogueChoiceEvent is not null && Named<Button>("Answer 1") is { Usable: true };

    static void ReadUntil(this Headless stage, Func<bool> isThere)
    {
        for (int presses = 0; !isThere(); presses++)
        {
            Assert.True(presses < 200, "The dialogue stands still.");
            if (Named<Button>("Confirm", Named<Button>("Dialogue")) is { Parent.Blocks: true } confirm) stage.Tap(confirm);
            else if (DialogueUIController.instance.IsShower && DialogueEventBroadcaster.AdvanceDialogue is not null)
                stage.Tap(Named<Button>("Dialogue")!.ScreenPlace);
            stage.Run(.1);
        }
    }
}
