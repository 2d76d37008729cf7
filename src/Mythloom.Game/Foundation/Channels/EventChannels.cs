using System.Numerics;

namespace Mythloom.Game.Foundation;

/// <summary>A shared object through which a sender notifies receivers without either knowing the other.</summary>
[UnusedByGame]
public class EventChannel<T>
{
    /// <summary>Receivers add and remove themselves; setting it to null removes them all.</summary>
    public Action<T>? OnEventRaised;

    public void RaiseEvent(T value) => OnEventRaised?.Invoke(value);
}

/// <summary>A channel that carries two values.</summary>
[UnusedByGame]
public class EventChannel<T1, T2>
{
    /// <inheritdoc cref="EventChannel{T}.OnEventRaised"/>
    public Action<T1, T2>? OnEventRaised;

    public void RaiseEvent(T1 first, T2 second) => OnEventRaised?.Invoke(first, second);
}

public sealed class BoolEventChannel : EventChannel<bool>;

[UnusedByGame]
public sealed class IntEventChannel : EventChannel<int>;

public sealed class FloatEventChannel : EventChannel<float>;

public sealed class StringEventChannel : EventChannel<string>;

[UnusedByGame]
public sealed class ObjectEventChannel : EventChannel<object>;

[UnusedByGame]
public sealed class Vector2EventChannel : EventChannel<Vector2>;

[UnusedByGame]
public sealed class Vector2IntEventChannel : EventChannel<Int2>;

/// <inheritdoc cref="EventChannel{T}"/>
public class VoidEventChannel
{
    /// <inheritdoc cref="EventChannel{T}.OnEventRaised"/>
    public Action? OnEventRaised;

    public void RaiseEvent() => OnEventRaised?.Invoke();

    /// <summary>Calls the receivers and removes them. Those that register again meanwhile are called by the next raise.</summary>
    [UnusedByGame]
    public void RaiseEventAndClear()
    {
        var receivers = OnEventRaised;
        OnEventRaised = null;
        receivers?.Invoke();
    }
}

[UnusedByGame]
public sealed class ChestEventChannel : VoidEventChannel;

/// <summary>Calls its response whenever the channel is raised while the node is active.</summary>
public class EventListener<T>(EventChannel<T>? channel, Action<T>? response) : Node
{
    protected override void OnEnabled()
    {
        if (channel is not null) channel.OnEventRaised += CallResponse;
    }

    protected override void OnDisabled()
    {
        if (channel is not null) channel.OnEventRaised -= CallResponse;
    }

    void CallResponse(T value) => response?.Invoke(value);
}

[UnusedByGame]
public sealed class StringEventListener(StringEventChannel? stringEventChannel_SO, Action<string>? stringEvent)
    : EventListener<string>(stringEventChannel_SO, stringEvent);

[UnusedByGame]
public sealed class BoolEventListener(BoolEventChannel? eventChannel_SO, Action<bool>? onResponse) : EventListener<bool>(eventChannel_SO, onResponse);

[UnusedByGame]
public sealed class FloatEventListener(FloatEventChannel? floatEventChannel_SO, Action<float>? floatEvent)
    : EventListener<float>(floatEventChannel_SO, floatEvent);
