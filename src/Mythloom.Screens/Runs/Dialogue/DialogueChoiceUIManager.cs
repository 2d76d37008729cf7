using System.Numerics;
using Mythloom.Game.Events;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Dialogue;

/// <summary>The answers, one below the other on the apron. They take presses only while they lie still.</summary>
sealed class DialogueChoiceUIManager : Node
{
    const int Most = 4;
    const float Top = 350, Sunk = 50;

    readonly DialogueChoiceFiller[] listChoiceButtons = [.. Enumerable.Range(1, Most).Select(number => new DialogueChoiceFiller { Name = $"Answer {number}" })];

    public DialogueChoiceUIManager()
    {
        (Size, On) = (Vector2.Zero, false);
        foreach (var button in listChoiceButtons) Add(button);
    }

    public void FillChoices(List<IDialogueChoice> choices)
    {
        if (choices.Count > Most) Log.Error("There are more choices than buttons");
        var (height, step) = choices.Count < Most ? (86, 104) : (76, 86);
        foreach (var (i, button) in listChoiceButtons.Index())
        {
            (button.Size, button.Place, button.On) = (new(1300, height), new(0, Top - height / 2f - i * step), i < choices.Count);
            if (button.On) button.FillChoice(choices[i]);
        }
        (On, Alpha, Place) = (true, 0, new(0, -Sunk));
        Slide(0, 1, () => Interactable = true);
    }

    public void HideChoice()
    {
        if (On) Slide(-Sunk, 0, () => On = false);
    }

    void Slide(float y, float alpha, Action done)
    {
        Interactable = false;
        Tweens.Kill(this);
        this.TweenAlpha(alpha, Timing.Panel.Seconds);
        this.TweenPlaceY(y, Timing.Panel.Seconds).Ease(Timing.Panel.Ease).OnCompleted(done);
    }
}
