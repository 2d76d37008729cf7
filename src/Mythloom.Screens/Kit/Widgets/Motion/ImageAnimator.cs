namespace Mythloom.Screens.Widgets;

/// <summary>A named row of pictures for an <see cref="ImageAnimator"/>.</summary>
public sealed record SpriteAnimatorData(string name, Artwork[] frames, int framesPerSecond = 30);

/// <summary>Shows pictures one after the other, like a film.</summary>
public class ImageAnimator : Picture
{
    Artwork[] frames = [];
    float timerMax = 1 / 30f, timer;
    int currentFrame;

    public ImageAnimator() => On = false;

    public bool loop { get; init; } = true;

    public Action? onLoop { get; set; }

    public bool useUnscaledDeltaTime { get; init; }

    /// <summary>Ends with the last picture.</summary>
    public bool destroyOnLoop { get; init; }

    /// <summary>Shown, and running.</summary>
    public bool IsActive { get => On; set => On = value; }

    public void Setup(SpriteAnimatorData data) => Setup(data.frames, data.framesPerSecond);

    public void Setup(Artwork[] frames, int framesPerSecond)
    {
        (this.frames, timerMax) = (frames, 1f / framesPerSecond);
        PlayStart();
    }

    public void PlayStart()
    {
        (timer, currentFrame) = (0, 0);
        if (frames.Length > 0) Art = frames[0];
        IsActive = frames.Length > 0;
    }

    protected override void OnUpdate()
    {
        timer += useUnscaledDeltaTime ? Clock.RealDelta : Clock.Delta;
        while (timer >= timerMax)
        {
            timer -= timerMax;
            currentFrame = (currentFrame + 1) % frames.Length;
            if (currentFrame == 0 && EndsHere()) return;
        }
        Art = frames[currentFrame];
    }

    /// <summary>The last picture was shown for its time.</summary>
    bool EndsHere()
    {
        if (!loop) IsActive = false;
        onLoop?.Invoke();
        if (destroyOnLoop) Destroy();
        return !loop || destroyOnLoop;
    }
}
