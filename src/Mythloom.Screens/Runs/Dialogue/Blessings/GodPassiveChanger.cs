using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dialogue;

/// <summary>Lists the passives that a new one can replace when all slots are used.</summary>
sealed class GodPassiveChanger : Node
{
    const int Columns = 2;

    readonly Panel _panel;
    readonly ScrollGrid<SkillSelectionElement> scroller;
    readonly Action<int> _onTapped;
    List<int> datas = [];

    /// <param name="onTapped">Called with the passive to replace.</param>
    public GodPassiveChanger(Action<int> onTapped)
    {
        Fill = true;
        On = false;
        _onTapped = onTapped;
        scroller = new(SkillSelectionElement.FullSize, () => new(), FillCell) { Size = new(1200, 440), Place = new(10, -20), MaxColumns = Columns };
        Add(new PopupShade(), _panel = new Panel("", OnHide) { Size = new(1280, 600) });
        _panel.Add(scroller, new RoundButton(MaterialIconKind.Help, 26)
        {
            Name = "Blessing help", Anchor = Anchor.TopLeft, Place = new(Space.Large, -Space.Large), Clicked = OnClickHelp,
        });
    }

    public void Init(List<int> held)
    {
        datas = held;
        On = true;
        Alpha = 0;
        _panel.Title = Texts.General("replace_god_passive");
        this.TweenAlpha(1, Timing.Panel.Seconds);
        scroller.Show(held.Count);
    }

    public void OnHide() => On = false;

    static void OnClickHelp() =>
        PopupController.instance.ShowPopup(new HelpPopupParam(GameConfig.ADVENTURE_LOCALIZE_TABLE, "god_passive_help"));

    void FillCell(SkillSelectionElement cell, int index)
    {
        cell.Init(datas[index]);
        (cell.Name, cell.Clicked) = ($"Held blessing {datas[index]}", () => _onTapped(cell.idPassive));
    }
}
