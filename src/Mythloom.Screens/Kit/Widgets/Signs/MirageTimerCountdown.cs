namespace Mythloom.Screens.Widgets;

/// <summary>Shows days and hours, or on the last day hours, minutes and seconds. The prefix is updated when the language changes.</summary>
public sealed class MirageTimerCountdown(TextStyle style) : CountdownLabel(style)
{
    Func<string>? _prefixGetter;

    /// <summary>"1D 01H", "23:59:59".</summary>
    public static string GetTime(float totalSeconds) => totalSeconds >= TimerUtility.SECOND_PER_DAY
        ? EventTimerCountdown.GetTime(totalSeconds)
        : TimerUtility.FloatToTimeString(totalSeconds, displayHours: true);

    /// <inheritdoc cref="TimerCountdown.StartTime"/>
    public void StartTime(float maxTime, float time, Func<string> prefixGetter, Action? onComplete)
    {
        _prefixGetter = prefixGetter;
        StartTime(maxTime, time, prefixGetter(), onComplete);
    }

    /// <inheritdoc cref="TimerCountdown.StartTime"/>
    public void StartTime(float maxTime, float time, string prefix, Action? onComplete) => Start(maxTime, time, prefix, onComplete);

    public void UpdatePrefix()
    {
        if (_prefixGetter != null) ChangePrefix(_prefixGetter());
    }

    protected override void Write(float time) => Text = Prefix + GetTime(time);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Texts.Changed += UpdatePrefix;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Texts.Changed -= UpdatePrefix;
    }
}
