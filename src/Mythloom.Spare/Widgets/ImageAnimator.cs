namespace Mythloom.Spare;

/// <summary>A named sequence of pictures for an <see cref="ImageAnimator"/>.</summary>
public sealed record SpriteAnimatorData(string name, Artwork[] frames, int framesPerSecond = 30);

/// <summary>Plays a sequence of pictures.</summary>
public class ImageAnimator : Picture
{
    Artwork[] frames = [];
    float timerMax = 1 / 30f, timer;
    int currentFrame;

    public ImageAnimator() => On = false;

    public bool loop { get; init; } = true;

    public Action? onLoop { get; set; }

    public bool useUnscaledDeltaTime { get; init; }

    /// <summary>Removes the node after the last picture instead of repeating.</summary>
    public bool destroyOnLoop { get; init; }

    /// <summary>Whether it is visible and playing.</summary>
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

    /// <summary>Whether the last picture has been shown for its full time and the animation does not repeat.</summary>
    bool EndsHere()
    {
        if (!loop) IsActive = false;
        onLoop?.Invoke();
        if (destroyOnLoop) Destroy();
        return !loop || destroyOnLoop;
    }
}
