namespace Mythloom.Game.App;

/// <summary>
/// Full-screen views, of which one is current. Each is made when it is first asked for. While one makes room for another, the next request waits
/// for its turn.
/// </summary>
/// <param name="collection">How the views are made.</param>
/// <param name="hang">Puts a new view into the tree.</param>
public sealed class ViewSwitcher(Func<ViewResourceCollection> collection, Action<BaseView> hang)
{
    readonly Dictionary<ViewIndex, BaseView> _views = [];
    readonly Queue<Action> _waiting = new();

    /// <summary>Belongs over the views. It is on while one of them leaves, so that nothing on that one can be pressed any more.</summary>
    public PressShield Shield { get; } = new() { On = false };

    public BaseView? Current { get; private set; }

    public bool IsSwitching { get; private set; }

    /// <summary>The views that were made so far.</summary>
    public IReadOnlyDictionary<ViewIndex, BaseView> Views => _views;

    /// <summary>With the view that was asked for by name, before the current one leaves.</summary>
    public Action<BaseView>? Leaving { get; init; }

    /// <summary>With the new view, after its set-up and before it shows itself.</summary>
    public GameEvent<BaseView> Switched { get; } = new();

    /// <summary>Leads to a view. The callback runs when it is shown, at once if it is already or if there is no such view.</summary>
    public void Switch(ViewIndex index, Action? callBack, object[] param)
    {
        if (IsSwitching)
        {
            _waiting.Enqueue(() => Switch(index, callBack, param));
            return;
        }
        if (Get(index) is not { } next)
        {
            callBack?.Invoke();
            return;
        }
        if (Current == next)
        {
            if (next.canTransitionToSelf) next.OnReopen(callBack, param);
            else callBack?.Invoke();
            return;
        }
        Leaving?.Invoke(next);
        Replace(next, callBack, param);
    }

    /// <summary>The view of this name; none, and an error, if it is not registered.</summary>
    public BaseView? Get(ViewIndex index)
    {
        if (_views.TryGetValue(index, out var known)) return known;
        if (collection().GetView(index) is not { } view)
        {
            Log.Error($"There is no view {index}.");
            return null;
        }
        view.On = false;
        _views[index] = view;
        hang(view);
        return view;
    }

    /// <summary>Only while no other switch is under way.</summary>
    public void Replace(BaseView next, Action? callBack, object[] param)
    {
        IsSwitching = true;
        if (Current is not { } old)
        {
            Show(next, callBack, param);
            return;
        }
        bool isGone = false;
        Shield.On = true;
        try
        {
            old.OnHideView(Leave);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, old.Path);
            Leave();
        }

        void Leave()
        {
            if (isGone || !next.Alive) return;
            isGone = true;
            Shield.On = false;
            old.On = false;
            AudioController.instance.PlayAudioCue(next.openAudio);
            Show(next, callBack, param);
        }
    }

    void Show(BaseView next, Action? callBack, object[] param)
    {
        Current = next;
        next.On = true;
        Log.Guard(static show => show.next.OnSetup(show.param), (next, param), next);
        Switched.Raise(next);
        IsSwitching = false;
        next.OnShowView(callBack);
        while (!IsSwitching && _waiting.TryDequeue(out var request)) request();
    }
}
