namespace Mythloom.Game.Foundation;

/// <summary>
/// The base class of every manager of which the game has exactly one. A scene may contain its manager; otherwise the first access creates one, which is
/// destroyed with the scene. If there are two, the later one is used.
/// </summary>
public abstract class Singleton<T> : Node where T : Singleton<T>, new()
{
    static T? instance_;

    public static T instance => instance_ is { Alive: true } living ? living : Create();

    protected override void OnWake()
    {
        instance_ = (T)this;
        Destroyed += Forget;
        OnAwake();
    }

    /// <summary>Sets up the manager, after it has become accessible.</summary>
    protected virtual void OnAwake() { }

    /// <summary>Called after <see cref="OnAwake"/>, and only for a manager that was created on demand.</summary>
    protected virtual void InitNewInstance() { }

    /// <summary>A manager refers to much of its scene, which would otherwise stay in memory until the next one takes its place.</summary>
    void Forget()
    {
        if (instance_ == this) instance_ = null;
    }

    static T Create()
    {
        var created = Stage.Root.Add(new T { Name = typeof(T).FullName! });
        created.InitNewInstance();
        return created;
    }
}
