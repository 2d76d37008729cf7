using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.RandomPlay;

/// <summary>A snapshot of the screen: its name, its labels and everything that reacts to the pointer.</summary>
public sealed class Sight
{
    readonly Host _stage;

    public Sight(Host stage)
    {
        _stage = stage;
        Collect(Stage.Root);
    }

    public List<Node> Targets { get; } = [];

    public List<Label> Labels { get; } = [];

    /// <summary>The views and popups.</summary>
    public List<Node> Screens { get; } = [];

    public static ViewIndex View => (RunScene.Current is { } run ? run.Views.currentView : ViewController.instance.currentView)?.index ?? ViewIndex.EmptyView;

    /// <summary>The topmost popup, or the view if there is none.</summary>
    public static string Screen => PopupController.instance.TopPopup?.GetType().Name ?? View.ToString();

    public static Vector2 MiddleOf(Node node) => (node.ScreenCorners.Item1 + node.ScreenCorners.Item3) / 2;

    void Collect(Node node)
    {
        if (!node.On) return;
        if (node is Label label) Labels.Add(label);
        if (node is BaseView or BasePopup) Screens.Add(node);
        if (node is IClickHandler or IPressHandler or IDragHandler && _stage.IsInReach(node)) Targets.Add(node);
        for (int i = 0; i < node.Children.Count; i++) Collect(node.Children[i]);
    }
}
