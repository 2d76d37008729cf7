using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Souls;

/// <summary>Lists the borrowed passives without charges, with the time until the next charge and a button that opens the Tree of Souls.</summary>
public sealed class TreeOfSoulsOutOfStackPopup : PanelPopup
{
    readonly Row containerPassive = new() { Place = new(0, 96), Spacing = Space.Huge };
    readonly List<PassiveIconElement> passiveElements = [];
    readonly Label _message = new(Theme.Type.Body with { Size = 26 })
    {
        Place = new(0, -46), Size = new(720, 110), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 26),
    };
    readonly TextButton _toTree = new("", isCall: true, MaterialIconKind.Tree)
    {
        Name = "To the tree", Anchor = Anchor.Bottom, Place = new(0, Space.Huge), Size = new(400, 80),
    };
    int _hero;

    public TreeOfSoulsOutOfStackPopup() : base(new(840, 500), "soul_tree_out_title", closesBeside: true)
    {
        _toTree.Clicked = GoToTreeOfSoulsView;
        Panel.Add(containerPassive, _message, _toTree);
    }

    public override void OnSetup(IPopupParam? param)
    {
        if (param is not TreeOfSoulsOutOfStackPopupParam asked) return;
        _hero = asked.HeroID;
        _message.Text = Texts.General("soul_tree_out_des");
        _toTree.Caption.Text = Texts.General("tree_of_souls_title");
        var usedUp = DataAdditionalPassiveAPI.GetListIDPassive(_hero).FindAll(static id => DataAdditionalPassiveAPI.GetStack(id) < 1);
        foreach (var (i, icon) in passiveElements.Use(usedUp.Count, () => containerPassive.Add(new PassiveIconElement(56)))) icon.SetData(usedUp[i]);
    }

    public void GoToTreeOfSoulsView() => ViewController.instance.OnSwitchView(new TreeOfSoulsParam(_hero), Hide);
}
