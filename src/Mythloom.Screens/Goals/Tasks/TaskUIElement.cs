using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using Task = Mythloom.Game.Quests.Task;

namespace Mythloom.Screens.Tasks;

/// <summary>One task with its key and a bar of its progress, for a screen that drives it itself.</summary>
public sealed class TaskUIElement : Node
{
    readonly Label txtTitle = new(Theme.Type.Strong) { Anchor = Anchor.TopLeft, Wraps = false };
    Task? _currentTask;

    public TaskUIElement()
    {
        Size = new(420, 68);
        Add(txtTitle, progressBar);
    }

    public Bar progressBar { get; } = new(Colour.Flame) { Anchor = Anchor.Bottom, Size = new(420, 28) };

    public bool isUsingInterpolation { get; init; }

    /// <summary>The seconds that the bar takes.</summary>
    public float interpSpeed { get; init; } = 1;

    public Ease interpCurve { get; init; } = Eases.InOutSine;

    public void Setup(Task task)
    {
        Tweens.Kill(progressBar);
        (_currentTask, txtTitle.Text, progressBar.Text, progressBar.Value) = (task, task.Key, $"{task.Progress}/{task.GoalValue}", task.progressNormalized);
    }

    /// <summary>For the task that is shown only the bar moves, not the numbers.</summary>
    public void RepaintTask(Task task)
    {
        Tweens.Kill(progressBar);
        if (task != _currentTask) Setup(task);
        else if (!isUsingInterpolation) progressBar.Value = task.progressNormalized;
        else Tweens.To(progressBar, static bar => bar.Value, static (bar, to) => bar.Value = to, task.progressNormalized, interpSpeed).Ease(interpCurve);
    }
}
