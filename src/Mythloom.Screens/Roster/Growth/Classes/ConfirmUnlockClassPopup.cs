using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>Shows classes that were just unlocked. The callback runs however the popup is closed.</summary>
public sealed class ConfirmUnlockClassPopup : PanelPopup
{
    const int CELL_HEIGHT = 155, CELL_PER_ROW = 5;
    const float Edges = 240;

    readonly Grid _elements = new(new(120)) { Anchor = Anchor.Top, Place = new(0, -84), Spacing = new(CELL_HEIGHT - 120) };
    readonly TextButton _confirm;
    Action? _onClose;
    string _title = "";

    public ConfirmUnlockClassPopup() : base(new(880, 400), "class_unlocked", canClose: false, closesBeside: true) =>
        Panel.Add(_elements, _confirm = new TextButton("", isCall: true) { Anchor = Anchor.Bottom, Place = new(0, Space.Huge), Clicked = Hide });

    public override void OnSetup(IPopupParam? param)
    {
        var unlocked = (ConfirmUnlockClassPopupParam)param!;
        _onClose = unlocked.OnClose;
        _title = unlocked.Title;
        _confirm.Caption.Text = Texts.General("confirm");
        _elements.DestroyChildren();
        foreach (int id in unlocked.ListClass)
        {
            var icon = _elements.Add(new ClassIconView(60));
            icon.Init(ClassBooks.Record(id).RootId, 1);
            icon.PlayUpgrade();
        }
        _elements.Columns = Math.Min(unlocked.ListClass.Count, CELL_PER_ROW);
        Panel.Height = Edges + (unlocked.ListClass.Count + CELL_PER_ROW - 1) / CELL_PER_ROW * CELL_HEIGHT;
    }

    public override void OnHidePopup(Action callback)
    {
        var onClose = _onClose;
        _onClose = null;
        base.OnHidePopup(callback);
        onClose?.Invoke();
    }

    protected override void WriteTexts() => Panel.Title = Texts.General(_title);
}
