using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Information;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>Lists the curses of a run. In removal mode the player selects one of them to remove.</summary>
public sealed class MonsterPassivePopup : PanelPopup
{
    const float Margin = 56, Top = 76, HintHeight = 52, PanelWidth = MapPassiveList.ListWidth + 2 * Margin;
    const int NoCurse = -1;

    /// <summary>A longer list scrolls, which is indicated by the partly visible row.</summary>
    const float MostRows = 4.6f;

    readonly MapPassiveList mapPassiveList = new() { Anchor = Anchor.Top };
    readonly Label _hint = new(Theme.Type.Body with { Size = 26 })
    {
        Anchor = Anchor.Top, Place = new(0, -Top + 14), Size = new(MapPassiveList.ListWidth, 44), Align = Anchor.Centre,
    };
    readonly Label emptyObject = new(Theme.Type.Body with { Size = 28 })
    {
        Anchor = Anchor.Centre, Place = new(0, -12), Size = new(760, 120), Align = Anchor.Centre,
    };
    readonly Node selectPassivePopup = new() { Fill = true, On = false };
    readonly MapPassiveElement passiveElementView = new() { Anchor = Anchor.Centre, Place = new(0, 62), Scale = new(1.3f) };
    readonly TextButton _remove, _back;
    bool _isRemovePassiveMode;
    int _currentSelectedCurseIndex;
    Action<int>? _removePassiveCallback;
    Action? _onShow, _onClose;

    public MonsterPassivePopup() : base(new(PanelWidth, 0), "curses")
    {
        Shade.Clicked = OnClickBeside;
        mapPassiveList.SetOnSelectHandler(OnClickShowPassive);
        RoundButton help = new(MaterialIconKind.Help, 24) { Name = "Curse help", Anchor = Anchor.TopLeft, Place = new(22, -18), Clicked = OnClickHelp };
        Panel.Add(mapPassiveList, _hint, emptyObject, help);
        _back = new("") { Name = "Other curse", Anchor = Anchor.Bottom, Place = new(190, 48), Size = new(340, 80), Clicked = OnHideSelectPassive };
        _remove = new("", isCall: true)
        {
            Name = "Lift curse", Anchor = Anchor.Bottom, Place = new(-190, 48), Size = new(340, 80), Clicked = OnClickRemovePassive,
        };
        Panel picked = new() { Anchor = Anchor.Centre, Size = new(860, 400) };
        Add(selectPassivePopup.With(new PopupShade { Clicked = OnHideSelectPassive }, picked.With(passiveElementView, _back, _remove)));
    }

    /// <summary>Whether closing would waste the right to remove a curse.</summary>
    public bool IsChoiceOpen => _removePassiveCallback is not null && !emptyObject.On;

    public override void OnSetup(IPopupParam? param)
    {
        if (param is CurseListParam list) param = new ShowingCurseParam(list.Curses, [], 0);
        switch (param)
        {
            case ShowingCurseParam shown:
                var lifted = DataAPIController.GetData<List<int>?>(DataPath.STAGE_EVENT_REMOVE_MONSTER_PASSIVE_ID) ?? [];
                mapPassiveList.SetDiffCurseIndices(shown.diffCurseIndices.Except(lifted)).SetMapCurseIndices(shown.mapCurseIndices, shown.loop);
                _isRemovePassiveMode = false;
                _onShow = shown.onShow;
                _onClose = shown.onClose;
                break;
            case ShowingMonsterPassiveParam again:
                _isRemovePassiveMode = false;
                _onShow = again.onShow;
                _onClose = again.onClose;
                break;
            case ShowingAndRemovingCurseParam removal:
                mapPassiveList.SetCanBeRemovePassiveIndices(removal.canBeRemovedPassiveIndices);
                _isRemovePassiveMode = true;
                _onShow = removal.onShow;
                _onClose = removal.onClose;
                _removePassiveCallback = removal.removePassiveCallBack;
                break;
        }
    }

    public override void OnShowPopup()
    {
        var onShow = _onShow;
        _onShow = null;
        selectPassivePopup.On = false;
        _currentSelectedCurseIndex = NoCurse;
        onShow?.Invoke();
        int rows = mapPassiveList.SetRemovePassiveMode(_isRemovePassiveMode).SetIsShow(true).Rows;
        (emptyObject.On, _hint.On) = (rows == 0, rows > 0 && _isRemovePassiveMode);
        float top = Top + (_hint.On ? HintHeight : 0);
        (mapPassiveList.Place, mapPassiveList.Height) = (new(0, -top), Math.Clamp(rows, 1, MostRows) * MapPassiveList.RowHeight);
        Panel.Height = top + mapPassiveList.Height + Margin;
        mapPassiveList.ReloadData();
        WriteTexts();
        base.OnShowPopup();
    }

    /// <summary>Confirms the currently selected curse.</summary>
    public override void OnHidePopup(Action callback)
    {
        var report = _removePassiveCallback;
        var picked = _currentSelectedCurseIndex;
        var closed = _onClose;
        (_removePassiveCallback, _onClose) = (null, null);
        report?.Invoke(picked);
        OnHideSelectPassive();
        base.OnHidePopup(() =>
        {
            callback();
            closed?.Invoke();
        });
    }

    public override void OnBack()
    {
        if (_currentSelectedCurseIndex > 0) OnHideSelectPassive();
        else base.OnBack();
    }

    public void OnClickShowPassive(int id, int loop)
    {
        if (!_isRemovePassiveMode) return;
        Tweens.Kill(selectPassivePopup);
        _currentSelectedCurseIndex = id;
        selectPassivePopup.On = true;
        selectPassivePopup.Alpha = 0;
        selectPassivePopup.TweenAlpha(1, Timing.Panel.Seconds).OnRealTime();
        passiveElementView.Init(id, loop, isShowAnim: true);
    }

    public void OnClickRemovePassive()
    {
        if (_currentSelectedCurseIndex > 0) Hide();
    }

    public void OnHideSelectPassive()
    {
        _currentSelectedCurseIndex = NoCurse;
        Tweens.Kill(selectPassivePopup);
        selectPassivePopup.TweenAlpha(0, Timing.Panel.Seconds).OnRealTime().OnCompleted(() => selectPassivePopup.On = false);
    }

    public static void OnClickHelp() => PopupController.instance.ShowPopup(new HelpPopupParam("Adventure", "monster_passive_help"));

    void OnClickBeside()
    {
        if (!IsChoiceOpen) Hide();
    }

    protected override void WriteTexts()
    {
        Panel.Title = Texts.General(_isRemovePassiveMode ? "lift_a_curse" : "curses");
        (_hint.Text, emptyObject.Text) = (Texts.General("lift_curse_hint"), Texts.General(_isRemovePassiveMode ? "no_curse_to_lift" : "no_curses"));
        (_remove.Caption.Text, _back.Caption.Text) = (Texts.General("lift_curse"), Texts.General("pick_another_curse"));
    }

    public readonly record struct ShowingCurseParam(
        IReadOnlyList<int> diffCurseIndices, IReadOnlyList<int> mapCurseIndices, int loop, Action? onShow = null, Action? onClose = null) : IPopupParam
    {
        public PopupIndex Popup => PopupIndex.CurseListPopup;
    }

    /// <summary>Shows the curses of the last <see cref="ShowingCurseParam"/> again.</summary>
    public readonly record struct ShowingMonsterPassiveParam(Action? onShow = null, Action? onClose = null) : IPopupParam
    {
        public PopupIndex Popup => PopupIndex.CurseListPopup;
    }

    /// <param name="removePassiveCallBack">Called once when the popup closes, with the curse to remove or -1.</param>
    public readonly record struct ShowingAndRemovingCurseParam(
        List<int> canBeRemovedPassiveIndices, Action<int> removePassiveCallBack, Action? onShow = null, Action? onClose = null) : IPopupParam
    {
        public PopupIndex Popup => PopupIndex.CurseListPopup;
    }
}
