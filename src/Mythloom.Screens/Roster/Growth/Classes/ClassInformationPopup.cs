using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Growth;

/// <summary>The details of a single class with the values of all levels, and a button for upgrading it.</summary>
public sealed class ClassInformationPopup : PanelPopup
{
    const float InnerWidth = 780;

    readonly ClassIconView _classIconView = new(72) { Anchor = Anchor.Top, Place = new(0, -60) };
    readonly Label _idea = new(Theme.Type.Body with { Size = 26, Colour = Colour.Lamp })
    {
        Anchor = Anchor.Top, Place = new(0, -238), Size = new(InnerWidth, 36), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, 26),
    };
    readonly ClassPassiveInformationElement _main = Passive(-290), _sub = Passive(-290 - 130 - Space.Large);
    readonly CostProgress _books = new(470) { Anchor = Anchor.BottomLeft, Place = new(54, 50) };
    readonly GrowButton btnUpgrade;
    ClassInformationPopupParam data = null!;
    bool isDirty;

    public ClassInformationPopup() : base(new(InnerWidth + 100, 740), "class_tome", closesBeside: true)
    {
        Panel.Add(_classIconView, _idea, _main, _sub, _books);
        Panel.Add(btnUpgrade = new GrowButton(OnAction) { Name = "GrowClass", Anchor = Anchor.BottomRight, Place = new(-50, 50), Size = new(280, 84) });
    }

    bool IsLocked => data.state == ClassSelectionUIElement.State.Locked;

    public override void OnSetup(IPopupParam? param)
    {
        data = (ClassInformationPopupParam)param!;
        Show(hasGrown: false);
    }

    public override void OnHidePopup(Action callback)
    {
        var onUnlocked = isDirty ? data.OnCloseCallback : null;
        isDirty = false;
        onUnlocked?.Invoke();
        base.OnHidePopup(callback);
    }

    public void OnAction()
    {
        if (!data.manager!.TryGrow(data.dataRecord, IsLocked)) return;
        if (IsLocked) (data.state, isDirty) = (ClassSelectionUIElement.State.Normal, true);
        else data.dataRecord = ClassBooks.Record(data.dataRecord.idNextLevel);
        Show(hasGrown: true);
        _classIconView.PlayUpgrade();
    }

    protected override void WriteTexts() => Panel.Title = data.dataRecord.Name;

    static ClassPassiveInformationElement Passive(float top) => new(new(InnerWidth, 130)) { Anchor = Anchor.Top, Place = new(0, top) };

    void Show(bool hasGrown)
    {
        var record = data.dataRecord;
        _classIconView.Init(record.RootId, IsLocked ? 0 : record.Level);
        _idea.Text = record.Idea;
        _main.Init(record, true, Texts.General("as_main_class"), !IsLocked, showsAllLevels: true);
        _sub.Init(record, false, Texts.General("in_any_slot"), !IsLocked, showsAllLevels: true);
        btnUpgrade.On = !record.IsMaxLevel && data.manager != null;
        if (record.IsMaxLevel) _books.ShowComplete(Item.ClassShard(record.RootId, record.BooksHeld));
        else _books.Show(record.Price(IsLocked), record.BooksHeld, hasGrown);
        btnUpgrade.Show(Texts.General(IsLocked ? "unlock" : "level_up"), record.CanPay(IsLocked));
    }
}
