using System.Numerics;

namespace Mythloom.Screens.Widgets;

/// <summary>Asks for a shake of everything on a channel. Whoever plays a blow needn't know what there is to shake.</summary>
public static class CameraShake
{
    public static event Action<float, float, float, bool, int>? Requested;

    /// <param name="duration">Seconds.</param>
    /// <param name="amplitude">Units of the canvas, at the start.</param>
    /// <param name="frequency">Jolts a second.</param>
    public static void Trigger(float duration, float amplitude, float frequency, bool infinite = false, int channel = 0) =>
        Requested?.Invoke(duration, amplitude, frequency, infinite, channel);
}

/// <summary>Shakes layers or parts of a screen when a shake of its channel is asked for.</summary>
public class CameraShakerManager(params Node[] shaken) : Node
{
    readonly Vector2[] _rest = new Vector2[shaken.Length];
    readonly Tween?[] _shakes = new Tween?[shaken.Length];

    public int Channel { get; init; }

    public virtual void ShakeCamera(float duration, float amplitude, float frequency)
    {
        for (int i = 0; i < shaken.Length; i++)
        {
            Settle(i);
            _rest[i] = shaken[i].Place;
            // Layers are placed in pixels, all else in the units of the canvas.
            float unit = shaken[i].Parent == Stage.Root ? Layers.CanvasScale : 1;
            _shakes[i] = shaken[i].Shake(new(amplitude * unit), duration, Math.Max(1, (int)(duration * frequency)));
        }
    }

    public virtual void OnCameraShakeEvent(float duration, float amplitude, float frequency, bool infinite, int channel)
    {
        if (channel == Channel) ShakeCamera(duration, amplitude, frequency);
    }

    protected override void OnEnabled() => CameraShake.Requested += OnCameraShakeEvent;

    protected override void OnDisabled()
    {
        CameraShake.Requested -= OnCameraShakeEvent;
        for (int i = 0; i < shaken.Length; i++) Settle(i);
    }

    /// <summary>A new shake begins where things belong, not where the last one left them.</summary>
    void Settle(int i)
    {
        if (_shakes[i] is not { IsOver: false } shake) return;
        shake.Kill();
        shaken[i].Place = _rest[i];
    }
}
