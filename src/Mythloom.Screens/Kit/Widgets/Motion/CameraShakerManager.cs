using System.Numerics;

namespace Mythloom.Screens.Widgets;

/// <summary>Requests a shake of everything registered for a channel.</summary>
public static class CameraShake
{
    public static event Action<float, float, float, bool, int>? Requested;

    /// <param name="duration">Seconds.</param>
    /// <param name="amplitude">Initial amplitude in canvas units.</param>
    /// <param name="frequency">Shakes per second.</param>
    public static void Trigger(float duration, float amplitude, float frequency, bool infinite = false, int channel = 0) =>
        Requested?.Invoke(duration, amplitude, frequency, infinite, channel);
}

/// <summary>Shakes layers or parts of a screen on request.</summary>
public class CameraShakerManager(params Node[] shaken) : Node
{
    readonly Vector2[] _rest = new Vector2[shaken.Length];
    readonly Tween?[] _shakes = new Tween?[shaken.Length];

    public int Channel { get; init; }

    public virtual void ShakeCamera(float duration, float amplitude, float frequency)
    {
        for (int i = 0; i < shaken.Length; i++)
        {
            RestorePosition(i);
            _rest[i] = shaken[i].Place;
            // Layers are positioned in pixels, everything else in canvas units.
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
        for (int i = 0; i < shaken.Length; i++) RestorePosition(i);
    }

    /// <summary>Restores the original position, so that a new shake does not start from that of the last one.</summary>
    void RestorePosition(int i)
    {
        if (_shakes[i] is not { IsOver: false } shake) return;
        shake.Kill();
        shaken[i].Place = _rest[i];
    }
}
