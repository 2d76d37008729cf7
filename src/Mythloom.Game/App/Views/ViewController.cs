namespace Mythloom.Game.App;

/// <summary>
/// Switches the full-screen views, of which one is current, and remembers the way back. While one view makes room for another, the next
/// request waits for its turn.
/// </summary>
public class ViewController : Singleton<ViewController>
{
    readonly Dictionary<ViewIndex, BaseView> _dicView = [];
    readonly Stack<BaseView> _viewStack = new();
    readonly Queue<Action> _waiting = new();
    readonly HashSet<ViewIndex> _missed = [];

    /// <summary>Over the views while one of them leaves, so that nothing on it can be pressed any more.</summary>
    readonly Node _shield = new() { Name = "Shield", Fill = true, Catches = true, On = false };

    bool _isSwitching;

    public ViewController() => Kept = true;

    /// <summary>How the views are made. The screens set it before the game starts.</summary>
    public static ViewResourceCollection ViewCollection { get; set; } = [];

    /// <summary>For views that lie over the stage.</summary>
    public Node overlayAnchorParent { get; } = new() { Name = "Views", Fill = true, Kept = true };

    /// <summary>For views that belong to what is played out on the stage.</summary>
    public Node worldSpaceAnchorParent { get; } = new() { Name = "WorldViews", Fill = true, Kept = true };

    public Node canvas => Layers.Canvas(LayerOrder.Views);

    /// <summary>The view before the first one.</summary>
    public ViewIndex currentViewIndex { get; init; } = ViewIndex.EmptyView;

    public BaseView? currentView { get; private set; }

    /// <summary>Where the way back leads.</summary>
    public BaseView PreviousView => _viewStack.Peek();

    /// <summary>Whether there is a way back.</summary>
    public bool HasPreviousView => _viewStack.Count > 0;

    /// <summary>With the new view, after its set-up and before it shows itself.</summary>
    public GameEvent<BaseView> OnSwitchViewEvent { get; } = new();

    /// <summary>The heroes that the player has, or their order, changed; the hero collection listens.</summary>
    public static GameEvent<ViewIndex> OnHeroCollectionChanged { get; } = new();

    protected override void OnAwake()
    {
        canvas.Add(worldSpaceAnchorParent, overlayAnchorParent, _shield);
        _shield.Kept = true;
    }

    protected override void OnDestroyed()
    {
        worldSpaceAnchorParent.Destroy();
        overlayAnchorParent.Destroy();
        _shield.Destroy();
    }

    /// <summary>Makes the views, one a frame, and shows the first.</summary>
    public async Task Initialize()
    {
        foreach (var index in ViewConfig.viewIndices)
            if (!_dicView.ContainsKey(index) && ViewCollection.Contains(index) && TryCreate(index, out _))
                await Wait.EndOfFrame.With(Token);
        OnSwitchView(currentViewIndex);
    }

    /// <summary>Leads to a view. The callback runs when it is shown, at once if it is already.</summary>
    public void OnSwitchView(ViewIndex index, Action? callBack = null, params object[] param)
    {
        if (_isSwitching)
        {
            _waiting.Enqueue(() => OnSwitchView(index, callBack, param));
            return;
        }
        if (!TryGet(index, out var next)) return;
        if (currentView == next)
        {
            if (next.canTransitionToSelf) next.OnReopen(callBack, param);
            else callBack?.Invoke();
            return;
        }
        if (currentView is { IsIgnoreByStack: false } old && !(_viewStack.TryPeek(out var top) && top.index == old.index)) _viewStack.Push(old);
        if (index == ViewIndex.HomeView) _viewStack.Clear();
        Replace(next, callBack, param);
    }

    /// <summary>Leads back to where the player came from.</summary>
    public void OnPreviousView(Action? callBack = null, params object[] param)
    {
        // A second click on the way back was meant for the same step.
        if (_isSwitching) return;
        if (_viewStack.TryPop(out var previous)) Replace(previous, callBack, param);
        else Log.Error("There is no way back.");
    }

    /// <summary>Lets the current view answer Escape, unless it is just leaving.</summary>
    public void GoBack()
    {
        if (!_isSwitching) currentView?.OnBack();
    }

    public bool IsCreated(ViewIndex index) => _dicView.ContainsKey(index);

    /// <summary>Sets a view up with the data of the loaded save.</summary>
    public void InitView(ViewIndex index, params object[] param)
    {
        if (TryGet(index, out var view)) view.OnInit(param);
    }

    /// <summary>The view of this name or else the empty one, if it is of the wanted kind.</summary>
    public T? GetView<T>(ViewIndex index) where T : class =>
        _dicView.TryGetValue(index, out var view) || _dicView.TryGetValue(ViewIndex.EmptyView, out view) ? view as T : null;

    public static void RefreshHeroCollection() => OnHeroCollectionChanged.Raise(ViewIndex.HeroCollectionView);

    void Replace(BaseView next, Action? callBack, object[] param)
    {
        _isSwitching = true;
        if (currentView is not { } old)
        {
            Show(next, callBack, param);
            return;
        }
        bool isGone = false;
        _shield.On = true;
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
            if (isGone) return;
            isGone = true;
            _shield.On = false;
            old.On = false;
            AudioController.instance.PlayAudioCue(next.openAudio);
            Show(next, callBack, param);
        }
    }

    void Show(BaseView next, Action? callBack, object[] param)
    {
        currentView = next;
        next.On = true;
        Log.Guard(static show => show.next.OnSetup(show.param), (next, param), next);
        OnSwitchViewEvent.Raise(next);
        _isSwitching = false;
        next.OnShowView(callBack);
        while (!_isSwitching && _waiting.TryDequeue(out var request)) request();
    }

    bool TryGet(ViewIndex index, out BaseView view) => _dicView.TryGetValue(index, out view!) || TryCreate(index, out view);

    bool TryCreate(ViewIndex index, out BaseView view)
    {
        view = ViewCollection.GetView(index)!;
        if (view == null)
        {
            if (_missed.Add(index)) Log.Warning($"There is no view {index}.");
            return false;
        }
        view.On = false;
        _dicView[index] = view;
        (view.canvasType == CanvasType.WorldSpace ? worldSpaceAnchorParent : overlayAnchorParent).Add(view);
        return true;
    }
}
