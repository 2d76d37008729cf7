namespace Mythloom.Game.App;

/// <summary>Switches between the full-screen views of the menus, and remembers the way back.</summary>
public class ViewController : Singleton<ViewController>
{
    readonly Stack<BaseView> _viewStack = new();
    readonly ViewSwitcher _switcher;

    public ViewController()
    {
        Kept = true;
        _switcher = new(static () => ViewCollection, AddToTree) { Leaving = RememberPreviousView };
    }

    /// <summary>How the views are created. Set by the screens before the game starts.</summary>
    public static ViewResourceCollection ViewCollection { get; set; } = [];

    /// <summary>The parent of views above the scene.</summary>
    public Node overlayAnchorParent { get; } = new() { Name = "Views", Fill = true, Kept = true };

    /// <summary>The parent of views that are a part of the scene.</summary>
    public Node worldSpaceAnchorParent { get; } = new() { Name = "WorldViews", Fill = true, Kept = true };

    public Node canvas => Layers.Canvas(LayerOrder.Views);

    /// <summary>The view before the first one.</summary>
    public ViewIndex currentViewIndex { get; init; } = ViewIndex.EmptyView;

    public BaseView? currentView => _switcher.Current;

    /// <summary>The view to which the way back leads.</summary>
    public BaseView PreviousView => _viewStack.Peek();

    /// <summary>Whether there is a way back.</summary>
    public bool HasPreviousView => _viewStack.Count > 0;

    /// <summary>Raised with the new view, after its set-up and before it is shown.</summary>
    public GameEvent<BaseView> OnSwitchViewEvent => _switcher.Switched;

    /// <summary>Raised for the hero collection when the player's heroes or their order have changed.</summary>
    public static GameEvent<ViewIndex> OnHeroCollectionChanged { get; } = new();

    protected override void OnAwake()
    {
        canvas.Add(worldSpaceAnchorParent, overlayAnchorParent, _switcher.Shield);
        _switcher.Shield.Kept = true;
    }

    protected override void OnDestroyed()
    {
        worldSpaceAnchorParent.Destroy();
        overlayAnchorParent.Destroy();
        _switcher.Shield.Destroy();
    }

    /// <summary>Shows the first view.</summary>
    public void Initialize() => OnSwitchView(currentViewIndex);

    /// <summary>Creates a view before the frame that shows it.</summary>
    public void CreateView(ViewIndex index) => _switcher.Get(index);

    /// <summary>Creates the views that are still missing, as many in each frame as there is time for.</summary>
    public async Task CreateViews()
    {
        foreach (var index in ViewConfig.viewIndices)
        {
            if (IsCreated(index) || !ViewCollection.Contains(index)) continue;
            if (!Stage.HasTimeLeft) await Wait.NextFrame.With(Token);
            _switcher.Get(index);
        }
    }

    /// <summary>Switches to a view. The callback runs when it is shown, immediately if it already is.</summary>
    public void OnSwitchView(ViewIndex index, Action? callBack = null) => _switcher.Switch(index, callBack, null);

    /// <summary>Switches to the view that the data is for.</summary>
    public void OnSwitchView(ViewParam param, Action? callBack = null) => _switcher.Switch(param.View, callBack, param);

    /// <summary>Returns to the previous view.</summary>
    public void OnPreviousView(Action? callBack = null, ViewParam? param = null)
    {
        // A second click on the way back was meant for the same step.
        if (_switcher.IsSwitching) return;
        if (_viewStack.TryPop(out var previous)) _switcher.Replace(previous, callBack, param ?? new PlainReturn());
        else Log.Error("There is no way back.");
    }

    /// <summary>Passes Escape to the current view, unless that is already closing.</summary>
    public void GoBack()
    {
        if (!_switcher.IsSwitching) currentView?.OnBack();
    }

    public bool IsCreated(ViewIndex index) => _switcher.Views.ContainsKey(index);

    /// <summary>Sets a view up with the data of the loaded save.</summary>
    public void InitView(ViewIndex index) => _switcher.Get(index)?.OnInit();

    /// <summary>The view of this name, or else the empty one; null if it has another type.</summary>
    public T? GetView<T>(ViewIndex index) where T : class =>
        _switcher.Views.TryGetValue(index, out var view) || _switcher.Views.TryGetValue(ViewIndex.EmptyView, out view) ? view as T : null;

    public static void RefreshHeroCollection() => OnHeroCollectionChanged.Raise(ViewIndex.HeroCollectionView);

    void AddToTree(BaseView view) => (view.canvasType == CanvasType.WorldSpace ? worldSpaceAnchorParent : overlayAnchorParent).Add(view);

    void RememberPreviousView(BaseView next)
    {
        if (currentView is { IsIgnoreByStack: false } old && !(_viewStack.TryPeek(out var top) && top.index == old.index)) _viewStack.Push(old);
        if (next.index == ViewIndex.HomeView) _viewStack.Clear();
    }
}
