namespace Mythloom.Game.App;

/// <summary>Switches between full-screen views, of which one is current. Each is created on first use. Requests during a switch wait for its end.</summary>
/// <param name="collection">How the views are created.</param>
/// <param name="hang">Adds a new view to the tree.</param>
public sealed class ViewSwitcher(Func<ViewResourceCollection> collection, Action<BaseView> hang)
{
    readonly Dictionary<ViewIndex, BaseView> _views = [];
    readonly Queue<Action> _waiting = new();

    /// <summary>What follows the last switch; null until <see cref="Close"/>.</summary>
    Action? _end;

    /// <summary>To be placed above the views. It is on while one of them closes, so that nothing in it can be pressed any more.</summary>
    public PressShield Shield { get; } = new() { On = false };

    public BaseView? Current { get; private set; }

    public bool IsSwitching { get; private set; }

    /// <summary>The views that were created so far.</summary>
    public IReadOnlyDictionary<ViewIndex, BaseView> Views => _views;

    /// <summary>Called with the view that was requested by name, before the current one closes.</summary>
    public Action<BaseView>? Leaving { get; init; }

    /// <summary>Raised with the new view, after its set-up and before it is shown.</summary>
    public GameEvent<BaseView> Switched { get; } = new();

    /// <summary>Switches to a view. The callback runs when it is shown, immediately if it already is or if there is no such view.</summary>
    public void Switch(ViewIndex index, Action? callBack, ViewParam? param)
    {
        if (IsTooLate(callBack)) return;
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
            if (next.canTransitionToSelf)
            {
                next.Setup(param);
                ClickJudge.OnChanged(next);
                next.OnReopen(callBack);
            }
            else
            {
                callBack?.Invoke();
            }
            return;
        }
        Leaving?.Invoke(next);
        Replace(next, callBack, param);
    }

    /// <summary>
    /// Switches to an empty view for good. Views that were requested before are left out, and their callbacks too, because what they show may be gone already.
    /// </summary>
    public void Close(Action callBack)
    {
        _end = callBack;
        Switch(ViewIndex.EmptyView, callBack, null);
    }

    /// <summary>The view of this name; null, and an error in the log, if it is not registered.</summary>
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

    /// <summary>Gives a view data before it is shown.</summary>
    public void Init(ViewParam param)
    {
        if (Get(param.View) is not { } view) return;
        view.OnInit();
        view.Setup(param);
    }

    /// <summary>Switches without looking up a name. Only allowed while no other switch is in progress.</summary>
    public void Replace(BaseView next, Action? callBack, ViewParam? param)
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
            old.OnHideView(ShowNext);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, old.Path);
            ShowNext();
        }

        void ShowNext()
        {
            if (isGone || !next.Alive) return;
            isGone = true;
            Shield.On = false;
            (old.On, next.Former) = (false, old);
            if (IsTooLate(callBack))
            {
                (Current, IsSwitching) = (null, false);
                GoOn();
                return;
            }
            AudioController.instance.PlayAudioCue(next.openAudio);
            Show(next, callBack, param);
        }
    }

    void Show(BaseView next, Action? callBack, ViewParam? param)
    {
        Current = next;
        ClickJudge.OnChanged(next);
        next.On = true;
        Log.CallSafely(static show => show.next.Setup(show.param), (next, param), next);
        Switched.Raise(next);
        IsSwitching = false;
        Log.CallSafely(static show => show.next.OnShowView(show.callBack), (next, callBack), next);
        GoOn();
    }

    bool IsTooLate(Action? callBack) => _end != null && callBack != _end;

    void GoOn()
    {
        while (!IsSwitching && _waiting.TryDequeue(out var request)) Log.CallSafely(static next => next(), request);
    }
}
