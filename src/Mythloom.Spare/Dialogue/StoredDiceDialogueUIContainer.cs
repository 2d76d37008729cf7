using Mythloom.Game.App;
using Mythloom.Game.Events;
using Mythloom.Screens.Dialogue;

namespace Mythloom.Spare;

/// <summary>An older dice display, which the overlay never selects: it shows a stored roll and reports its end, without a reroll.</summary>
public abstract class StoredDiceDialogueUIContainer : DialogueUIContainer
{
    const int Frames = 21;
    const double FrameTime = .05, Rest = 1, RestAfterSkip = .5;
    const float DiceY = 830, Apart = 300;

    readonly DiceElement[] _dice;
    int[] _result = [];
    bool _isSkip = true;

    protected StoredDiceDialogueUIContainer(int count) => _dice =
        [.. Enumerable.Range(0, count).Select(i => Add(new DiceElement(from: i == 0 ? -1 : 1) { Place = new((i - (count - 1) / 2f) * Apart, DiceY) }))];

    /// <summary>The displayed values of the dice.</summary>
    public IEnumerable<int> Faces => _dice.Select(static die => die.Value);

    public void SetDialogue()
    {
        (_result, _isSkip) = (ReadResult(), false);
        StopRoutines();
        StartRoutine(RollTheDice());
    }

    public void SkipRollDice()
    {
        if (_isSkip) return;
        _isSkip = true;
        StopRoutines();
        StartRoutine(Finish(RestAfterSkip));
    }

    /// <summary>Returns one value per die.</summary>
    protected abstract int[] ReadResult();

    IEnumerator<Wait> RollTheDice()
    {
        foreach (var die in _dice) die.OnShow(Frames * FrameTime);
        for (int frame = 0; frame < Frames; frame++)
        {
            AudioController.SPlayAudioCue("dice");
            foreach (var die in _dice) die.Tumble();
            yield return Wait.Seconds(FrameTime);
        }
        yield return Wait.Seconds(FrameTime);
        StartRoutine(Finish(Rest));
    }

    IEnumerator<Wait> Finish(double rest)
    {
        AudioController.SPlayAudioCue("dice");
        foreach (var (i, die) in _dice.Index()) die.SetResult(_result[i]);
        yield return Wait.Seconds(rest);
        // Prevents a later skip from reporting the end again.
        _isSkip = true;
        DialogueEventBroadcaster.OnFinishRollingDice();
    }
}
