namespace Mythloom.Game.Foundation;

/// <summary>
/// The base of every manager of which the game has exactly one. A scene may bring its manager along; if it doesn't, the first read
/// makes one, which goes with the scene. Of two, the later one counts.
/// </summary>
public abstract class Singleton<T> : Node where T : Singleton<T>, new()
{
    static T? instance_;

    public static T instance => instance_ is { Alive: true } living ? living : Create();

    protected override void OnWake()
    {
        instance_ = (T)this;
        OnAwake();
    }

    /// <summary>For the set-up of a manager, once it can be reached.</summary>
    protected virtual void OnAwake()
    {
    }

    /// <summary>After <see cref="OnAwake"/>, and only for a manager that was made on demand.</summary>
    protected virtual void InitNewInstance()
    {
    }

    static T Create()
    {
        var created = Stage.Root.Add(new T { Name = typeof(T).FullName! });
        created.InitNewInstance();
        return created;
    }
}
