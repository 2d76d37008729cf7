using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using Task = Mythloom.Game.Quests.Task;

namespace Mythloom.Spare;

/// <summary>A task with its key and progress bar, updated by its owner.</summary>
public sealed class TaskUIElement : Node
{
    readonly Label txtTitle = new(Screens.Theme.Type.Strong) { Anchor = Anchor.TopLeft, Wraps = false };
    Task? _currentTask;

    public TaskUIElement()
    {
        Size = new(420, 68);
        Add(txtTitle, progressBar);
    }

    public Bar progressBar { get; } = new(Colour.Flame) { Anchor = Anchor.Bottom, Size = new(420, 28) };

    public bool isUsingInterpolation { get; init; }

    /// <summary>Duration of the bar's animation in seconds.</summary>
    public float interpSpeed { get; init; } = 1;

    public Ease interpCurve { get; init; } = Eases.InOutSine;

    public void Setup(Task task)
    {
        Tweens.Kill(progressBar);
        _currentTask = task;
        txtTitle.Text = task.Key;
        progressBar.Text = $"{task.Progress}/{task.GoalValue}";
        progressBar.Value = task.progressNormalized;
    }

    /// <summary>If the task is already shown, only the bar is updated, not the numbers.</summary>
    public void RepaintTask(Task task)
    {
        Tweens.Kill(progressBar);
        if (task != _currentTask) Setup(task);
        else if (!isUsingInterpolation) progressBar.Value = task.progressNormalized;
        else Tweens.To(progressBar, static bar => bar.Value, static (bar, to) => bar.Value = to, task.progressNormalized, interpSpeed).Ease(interpCurve);
    }
}
