using System.Reflection;

namespace Mythloom.Engine;

/// <summary>
/// Calls the nodes that override a frame hook, in the order in which they became active. A node that joins during a stage of the frame waits for the next
/// frame.
/// </summary>
static class FrameHooks
{
    static readonly Dictionary<Type, Overrides> Known = [];
    static readonly HookList Starts = new(static node => node.Start());
    static readonly HookList FixedSteps = new(static node => node.FixedStep());
    static readonly HookList Updates = new(static node => node.Update());
    static readonly HookList LateUpdates = new(static node => node.LateUpdate());

    [Flags]
    enum Overrides { None = 0, Start = 1, FixedStep = 2, Update = 4, LateUpdate = 8 }

    public static void Join(Node node)
    {
        var hooks = Of(node.GetType());
        if (hooks == Overrides.None) return;
        if (!node.Started) Starts.Add(node);
        if (hooks.HasFlag(Overrides.FixedStep)) FixedSteps.Add(node);
        if (hooks.HasFlag(Overrides.Update)) Updates.Add(node);
        if (hooks.HasFlag(Overrides.LateUpdate)) LateUpdates.Add(node);
    }

    public static void RunStarts() => Starts.RunOnce();

    public static void RunFixedStep() => FixedSteps.Run();

    public static void RunUpdates() => Updates.Run();

    public static void RunLateUpdates() => LateUpdates.Run();

    public static void Clear()
    {
        Starts.Clear();
        FixedSteps.Clear();
        Updates.Clear();
        LateUpdates.Clear();
    }

    static Overrides Of(Type type)
    {
        if (Known.TryGetValue(type, out var hooks)) return hooks;
        if (IsOverridden("OnStart")) hooks |= Overrides.Start;
        if (IsOverridden("OnFixedStep")) hooks |= Overrides.FixedStep;
        if (IsOverridden("OnUpdate")) hooks |= Overrides.Update;
        if (IsOverridden("OnLateUpdate")) hooks |= Overrides.LateUpdate;
        return Known[type] = hooks;

        bool IsOverridden(string hook) =>
            type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Node);
    }

    sealed class HookList(Action<Node> hook)
    {
        readonly FrameList<(Node Node, int Activation)> _entries = new();
        readonly Func<(Node Node, int Activation), bool> _run = entry =>
        {
            if (!IsCurrent(entry)) return false;
            if (entry.Node.Started) hook(entry.Node);
            return true;
        };
        readonly Func<(Node Node, int Activation), bool> _runOnce = entry =>
        {
            if (IsCurrent(entry)) hook(entry.Node);
            return false;
        };

        public void Add(Node node) => _entries.Add((node, node.Activation));

        public void Clear() => _entries.Clear();

        public void Run() => _entries.Run(_run);

        /// <summary>Runs the hook of each entry once and removes it. A node that was deactivated meanwhile joins again when it is activated.</summary>
        public void RunOnce() => _entries.Run(_runOnce);

        static bool IsCurrent((Node Node, int Activation) entry) => entry.Node.Active && entry.Node.Activation == entry.Activation;
    }
}
