namespace Mythloom.Game.App;

/// <summary>Shows and hides the popups by name and knows which are open. A popup is created once, at the latest when it is first shown, and kept.</summary>
public class PopupController : Singleton<PopupController>
{
    readonly Dictionary<PopupIndex, BasePopup> _dicView = [];

    /// <summary>The open popups, each once, the top one last.</summary>
    readonly List<BasePopup> _popups = [];

    readonly Dictionary<PopupIndex, Action> _onPopupHide = [];

    /// <summary>The callbacks of popups that are closing, for the end of their hide step.</summary>
    readonly Dictionary<BasePopup, Action> _hiding = [];

    /// <summary>Requests for popups that were still showing something else.</summary>
    readonly List<(PopupIndex Index, Action? CallBack, IPopupParam? Param)> _waiting = [];

    public PopupController() => Kept = true;

    /// <summary>How the popups are created. Set by the screens before the game starts.</summary>
    public static PopupResourceCollection PopupCollection { get; set; } = [];

    /// <summary>Raised after a popup was shown by its name.</summary>
    public static GameEvent<PopupIndex> OnPopupIndexShowEvent { get; } = new();

    /// <summary>Raised after a popup was hidden by its name.</summary>
    public static GameEvent<PopupIndex> OnPopupIndexHideEvent { get; } = new();

    /// <summary>The actions of links to popups. Screens that lead to a popup register theirs.</summary>
    public static Dictionary<PopupIndex, Action> GoToActions { get; } = [];

    /// <summary>The topmost visible popup.</summary>
    public BasePopup? TopPopup => _popups.FindLast(static popup => popup.On);

    /// <summary>Whether a popup is currently closing.</summary>
    public bool IsClosing => _hiding.Count > 0 || _dicView.Values.Any(popup => popup.On && !_popups.Contains(popup));

    public Node anchorParent { get; } = new() { Name = "Popups", Fill = true, Kept = true };

    protected override void OnAwake() => Layers.Canvas(LayerOrder.Popups).Add(anchorParent);

    protected override void OnDestroyed()
    {
        anchorParent.Destroy();
        OnPopupIndexShowEvent.Clear();
        OnPopupIndexHideEvent.Clear();
    }

    /// <summary>Creates the popups that must open without delay, as many in each frame as there is time for. They are set up when a save is loaded.</summary>
    public async Task CreatePopups()
    {
        foreach (var index in PopupConfig.preloadPopupIndices)
        {
            if (_dicView.ContainsKey(index) || !PopupCollection.Contains(index)) continue;
            if (!Stage.HasTimeLeft) await Wait.NextFrame.With(Token);
            // Meanwhile it may have been opened.
            if (!_dicView.ContainsKey(index)) Create(index);
        }
    }

    internal IEnumerable<Action> InitSteps => _dicView.ToArray().Select(entry => (Action)(() => entry.Value.Init(entry.Key)));

    /// <summary>Sets all popups up for the loaded save.</summary>
    [UnusedByGame]
    public void InitPopup()
    {
        foreach (var step in InitSteps) step();
    }

    /// <summary>
    /// Shows a popup in front. The callback runs immediately, once it has begun to open; also if the popup is not registered, which is an error.
    /// </summary>
    public void ShowPopup(PopupIndex index, Action? callBack = null) => ShowPopup(index, callBack, null);

    /// <summary>Shows the popup that the data is for.</summary>
    public void ShowPopup(IPopupParam param, Action? callBack = null) => ShowPopup(param.Popup, callBack, param);

    void ShowPopup(PopupIndex index, Action? callBack, IPopupParam? param)
    {
        if (!_dicView.TryGetValue(index, out var popup) && !TryInitializePopup(index, out popup))
        {
            callBack?.Invoke();
            return;
        }
        if (popup.ShowsOneAfterTheOther && _popups.Contains(popup))
        {
            _waiting.Add((index, callBack, param));
            return;
        }
        ShowPopup(popup, param, callBack);
        OnPopupIndexShowEvent.Raise(index);
    }

    /// <summary>Like the other overload, but without raising an event.</summary>
    public void ShowPopup(BasePopup dialog, IPopupParam? param = null, Action? callBack = null)
    {
        FinishHiding(dialog);
        ClickJudge.OnChanged(dialog);
        dialog.Order = int.MaxValue;
        dialog.OnSetup(param);
        dialog.On = true;
        dialog.OnShow(callBack);
        dialog.TimesShown++;
        _popups.Remove(dialog);
        _popups.Add(dialog);
    }

    /// <summary>Hides a popup. The callback runs when it counts as closed.</summary>
    public void HidePopup(PopupIndex index, Action? callBack = null)
    {
        if (!_dicView.TryGetValue(index, out var popup)) return;
        Hide(popup, () =>
        {
            Close(popup, () =>
            {
                callBack?.Invoke();
                if (_onPopupHide.Remove(index, out var waiting)) waiting();
            });
            OnPopupIndexHideEvent.Raise(index);
            int next = _waiting.FindIndex(request => request.Index == index);
            if (next < 0) return;
            var (_, shown, param) = _waiting[next];
            _waiting.RemoveAt(next);
            ShowPopup(index, shown, param);
        });
    }

    /// <summary>Like the other overload, but without raising an event.</summary>
    public void HidePopup(BasePopup dialog, Action? callBack = null) => Hide(dialog, () => Close(dialog, callBack));

    /// <summary>Removes a popup that was switched off from the open ones, without its hide step.</summary>
    public void Forget(BasePopup popup)
    {
        FinishHiding(popup);
        _popups.Remove(popup);
    }

    /// <summary>Closes everything immediately, also what opens meanwhile. What was to follow after a popup is dropped, unless it was closing already.</summary>
    public void HideAllPopup(Action? callBack = null)
    {
        while (_popups.Count > 0)
        {
            var popup = _popups[0];
            _waiting.Clear();
            FinishHiding(popup);
            ClickJudge.OnChanged(popup);
            popup.OnHide(callBack ?? (static () => { }));
            popup.On = false;
            _popups.Remove(popup);
        }
        _waiting.Clear();
    }

    /// <summary>Closes everything at the end of a run, and keeps nothing of it.</summary>
    public void ReleaseAll()
    {
        HideAllPopup();
        foreach (var popup in _dicView.Values) popup.Release();
    }

    /// <summary>Whether the popup is already closing, so that callbacks for its end will still run.</summary>
    public bool IsHiding(BasePopup popup) => _hiding.ContainsKey(popup);

    public bool IsActive(PopupIndex index) => _dicView.TryGetValue(index, out var popup) && _popups.Contains(popup);

    public PopupIndex GetTopPopupIndex() => _popups.Count > 0 ? _popups[^1].index : PopupIndex.None;

    /// <summary>Runs the callback once, after the next time that this popup is hidden by its name.</summary>
    public void RegisterHideEvent(PopupIndex index, Action callback) =>
        _onPopupHide[index] = _onPopupHide.TryGetValue(index, out var others) ? others + callback : callback;

    /// <summary>The popup of this name, created if necessary; null if there is none or it has another type.</summary>
    public T? GetPopup<T>(PopupIndex index) where T : class
    {
        CreatePopupIfDontHave(index);
        return _dicView.GetValueOrDefault(index) as T;
    }

    public void CreatePopupIfDontHave(PopupIndex index)
    {
        if (!_dicView.ContainsKey(index)) TryInitializePopup(index, out _);
    }

    public bool TryInitializePopup(PopupIndex index, out BasePopup popup)
    {
        popup = Create(index)!;
        popup?.Init(index);
        return popup != null;
    }

    /// <summary>Follows a quest's link; its first number names a popup.</summary>
    public void HandleGoToPopup(IReadOnlyList<int> list)
    {
        var index = (PopupIndex)list[0];
        if (GoToActions.TryGetValue(index, out var action)) action();
        else Log.Error($"Having support go to {index}");
    }

    BasePopup? Create(PopupIndex index)
    {
        var popup = PopupCollection.GetPopup(index);
        if (popup == null) return null;
        (popup.index, popup.On) = (index, false);
        return _dicView[index] = anchorParent.Add(popup);
    }

    /// <summary>Runs the callbacks of a closed popup and removes it from the open ones, unless a callback has shown it again.</summary>
    void Close(BasePopup popup, Action? callbacks)
    {
        int shown = popup.TimesShown;
        callbacks?.Invoke();
        if (popup.TimesShown == shown) _popups.Remove(popup);
    }

    /// <summary>Starts a popup's hide step. Requests during this step end together with it.</summary>
    void Hide(BasePopup popup, Action completion)
    {
        if (_hiding.TryGetValue(popup, out var others))
        {
            _hiding[popup] = others + completion;
            return;
        }
        _hiding[popup] = completion;
        ClickJudge.OnChanged(popup);
        popup.OnHide(() => FinishHiding(popup));
    }

    void FinishHiding(BasePopup popup)
    {
        if (_hiding.Remove(popup, out var completion)) completion();
    }
}
