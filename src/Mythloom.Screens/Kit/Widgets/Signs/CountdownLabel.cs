namespace Mythloom.Screens.Widgets;

/// <summary>The base of countdown texts. It updates every half second, and its colour can depend on the remaining time.</summary>
public abstract class CountdownLabel(TextStyle style) : Label(style)
{
    ITimerHelper? _timer;
    int _timerID, _starts;
    float _maxTime, _shown;

    /// <summary>From no time left to the full time.</summary>
    public ColourGradient? colorGradient { get; init; }

    protected string Prefix { get; private set; } = "";

    public void StopTime() => TryStopTime();

    /// <summary>Stops the countdown. Returns whether one was running.</summary>
    public bool TryStopTime()
    {
        if (_timerID == 0) return false;
        _timer!.StopTimer(_timerID);
        _timerID = 0;
        return true;
    }

    public void ChangePrefix(string prefix)
    {
        Prefix = prefix;
        if (_timerID != 0) Write(_shown);
    }

    /// <summary>Shows a time without starting or stopping a countdown.</summary>
    public void ForceUpdateTime(float time)
    {
        if (colorGradient is { } gradient) Colour = gradient.At(_maxTime > 0 ? time / _maxTime : 0);
        Write(_shown = time);
    }

    protected void Start(float maxTime, float time, string prefix, Action? onComplete)
    {
        TryStopTime();
        (_maxTime, Prefix) = (maxTime, prefix);
        int start = ++_starts;
        _timer = TimerUtility.GetTimer();
        int id = _timer.StartTimer(time, ShowIfSeen, () =>
        {
            _starts++;
            _timerID = 0;
            onComplete?.Invoke();
        });
        // A countdown that starts at zero has ended already, and its callback may have started another one.
        if (start == _starts) _timerID = id;
    }

    protected abstract void Write(float time);

    protected override void OnLanguageChanged()
    {
        base.OnLanguageChanged();
        ChangePrefix(Texts.Translate(Prefix));
    }

    protected override void OnDestroyed() => TryStopTime();

    void ShowIfSeen(float time)
    {
        if (Active) ForceUpdateTime(time);
    }
}

/// <summary>Shows minutes and seconds.</summary>
public class TimerCountdown(TextStyle style) : CountdownLabel(style)
{
    string _divider = "";

    public bool displayDays { get; init; }

    public bool displayHours { get; init; } = true;

    public bool displayMinutes { get; init; } = true;

    public bool displaySeconds { get; init; } = true;

    public bool displayMilliseconds { get; init; }

    /// <param name="maxTime">Duration in seconds at which the colour is that of a full time.</param>
    public void StartTime(float maxTime, float time, string prefix, string divider, Action? onComplete)
    {
        _divider = divider;
        Start(maxTime, time, prefix, onComplete);
    }

    protected override void Write(float time)
    {
        int start = Prefix.Length + _divider.Length;
        Span<char> text = stackalloc char[start + TimerUtility.LongestText];
        Prefix.CopyTo(text);
        _divider.CopyTo(text[Prefix.Length..]);
        int length = TimerUtility.FloatToTimeString(text[start..], time, displayHours, displayMinutes, displaySeconds, displayMilliseconds, displayDays);
        SetText(text[..(start + length)]);
    }
}

/// <summary>Shows days and hours, or on the last day hours, minutes and seconds.</summary>
public class EventTimerCountdown(TextStyle style) : CountdownLabel(style)
{
    /// <summary>"1D 00H", "23H 59m 59s".</summary>
    public static string GetTime(float t)
    {
        Span<char> text = stackalloc char[TimerUtility.LongestText];
        return new(text[..GetTime(text, t)]);
    }

    /// <inheritdoc cref="TimerCountdown.StartTime"/>
    public void StartTime(float maxTime, float time, string prefix, Action? onComplete) => Start(maxTime, time, prefix, onComplete);

    protected override void Write(float time)
    {
        int start = Prefix.Length + 1;
        Span<char> text = stackalloc char[start + TimerUtility.LongestText];
        Prefix.CopyTo(text);
        text[start - 1] = ' ';
        SetText(text[..(start + GetTime(text[start..], time))]);
    }

    static int GetTime(Span<char> into, float t)
    {
        int all = (int)t, days = all / TimerUtility.SECOND_PER_DAY, hours = all % TimerUtility.SECOND_PER_DAY / TimerUtility.SECOND_PER_HOUR;
        int length;
        if (days > 0) into.TryWrite($"{days}{TimerUtility.Day} {hours:00}{TimerUtility.Hour}", out length);
        else into.TryWrite($"{hours:00}{TimerUtility.Hour} {all / 60 % 60:00}{TimerUtility.Minute} {all % 60:00}{TimerUtility.Second}", out length);
        return length;
    }
}
