using System.Numerics;
using Material.Icons;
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
    const int CELL_PER_ROW = 8;
    const float Edges = 236, ExplanationHeight = 64, ExplanationGap = Space.Medium, LeastWidth = 700, IconRadius = 52, CardsHeight = 50;

    static readonly Vector2 CellSize = new(156, 164);

    readonly Label _explanation = new(Theme.Type.Body)
    {
        Anchor = Anchor.Top, Place = new(0, -72), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 22),
    };
    readonly Grid _elements = new(CellSize) { Anchor = Anchor.Top };
    readonly TextButton _confirm;
    Action? _onClose;
    string _title = "", _text = "";

    public ConfirmUnlockClassPopup() : base(new(LeastWidth, 400), "class_unlocked", canClose: false, closesBeside: true) => Panel.Add(
        _explanation, _elements, _confirm = new TextButton("", isCall: true) { Anchor = Anchor.Bottom, Place = new(0, Space.Huge), Clicked = Hide });

    public override void OnSetup(IPopupParam? param)
    {
        var unlocked = (ConfirmUnlockClassPopupParam)param!;
        _onClose = unlocked.OnClose;
        _title = unlocked.Title;
        _text = unlocked.Explanation;
        _elements.DestroyChildren();
        _elements.Cell = CellSize with { Y = CellSize.Y + (unlocked.ShowsCards ? CardsHeight : 0) };
        foreach (int id in unlocked.ListClass) AddClass(ClassBooks.Record(id), unlocked.ShowsCards);
        _elements.Columns = Math.Min(unlocked.ListClass.Count, CELL_PER_ROW);
        int rows = (unlocked.ListClass.Count + CELL_PER_ROW - 1) / CELL_PER_ROW;
        _explanation.On = _text.Length > 0;
        float head = _explanation.On ? ExplanationHeight + ExplanationGap : 0;
        _elements.Place = new(0, -2 * Space.Huge - head);
        Panel.Size = new(Math.Max(LeastWidth, _elements.Columns * CellSize.X + 2 * Space.Huge), Edges + head + rows * _elements.Cell.Y);
        _explanation.Size = new(Panel.Width - 2 * Space.Huge, ExplanationHeight);
        WriteTexts();
    }

    public override void OnHidePopup(Action callback)
    {
        var onClose = _onClose;
        _onClose = null;
        base.OnHidePopup(callback);
        onClose?.Invoke();
    }

    protected override void WriteTexts()
    {
        if (_title.Length == 0) return;
        (Panel.Title, _confirm.Caption.Text) = (Texts.General(_title), Texts.General("ok"));
        _explanation.Text = _text.Length > 0 ? Texts.General(_text) : "";
    }

    void AddClass(ConfigInitCardDeckRecord record, bool showsCards)
    {
        var cell = _elements.Add(new Node { Size = _elements.Cell, Blocks = false });
        var icon = cell.Add(new ClassIconView(IconRadius) { Anchor = Anchor.Top, Place = default });
        icon.Init(record.RootId, 1);
        icon.PlayUpgrade();
        cell.Add(new Label(Theme.Type.Carved(26), record.Name)
        {
            Anchor = Anchor.Bottom, Place = new(0, _elements.Cell.Y - CellSize.Y + 8), Size = new(CellSize.X - Space.Small, 36), Align = Anchor.Centre,
            Wraps = false,
            AutoSize = (Theme.Type.Smallest, 26),
        });
        if (!showsCards) return;
        cell.Add(new Icon(MaterialIconKind.Cards, 26, Colour.Muted) { Anchor = Anchor.Bottom, Place = new(-20, 22) });
        cell.Add(new Label(Theme.Type.Number(24), $"{record.unlockedReward.Sum(static card => card.amount)}")
        {
            Anchor = Anchor.Bottom, Place = new(18, 20), Size = new(40, 30), Align = Anchor.Left, Wraps = false,
        });
    }
}
