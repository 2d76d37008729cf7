using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>The heroes that can be sent on an expedition, grouped by the highest difficulty that each has completed.</summary>
public sealed class AutoModeDiffSelection : Node
{
    const float BarWidth = 28;

    readonly List<AutoModeDiffSelectionElement> _diffs = [];
    readonly Column _list = new() { Anchor = Anchor.TopLeft, Spacing = Space.Large };
    readonly Label _nobody = new(Theme.Type.Body with { Size = 26 }) { Fill = true, SizeOffset = new(-Space.Huge, 0), Align = Anchor.Centre, Blocks = false };
    readonly Picture _bundle = new(Pictures.Find("expedition_bundle")) { Place = new(0, 150), Size = new(150), Mode = PictureMode.Whole };
    readonly Action<int, int> _send;

    /// <param name="send">Called with the hero and the difficulty.</param>
    public AutoModeDiffSelection(Action<int, int> send)
    {
        _send = send;
        var scroller = Add(new ScrollArea(_list) { Fill = true, SizeOffset = new(-BarWidth, 0), Place = new(-BarWidth / 2, 0), Horizontal = false });
        Add(new ScrollBar(scroller)
        {
            AnchorMin = Anchor.BottomRight, AnchorMax = Anchor.TopRight, SizeOffset = new(BarWidth, 0), Place = new(-BarWidth / 2, 0),
        });
        Add(_nobody, _bundle);
    }

    /// <summary>Whether any hero can be sent now or after coming home.</summary>
    public bool HasAnyone => !_nobody.On;

    /// <summary>Whether any hero is available.</summary>
    public bool HasAnyoneToSend { get; private set; }

    public void Setup()
    {
        var groups = AutoModeDataAPI.GetHeroAvailablePerDiff();
        _nobody.On = groups.Length == 0;
        _bundle.On = groups.Length == 0;
        _nobody.Text = Texts.General("expedition_nobody");
        HasAnyoneToSend = groups.Any(static group => !group.Heroes.All(AutoModeDataAPI.Data.IsAlreadyInRun));
        foreach (var (i, entry) in _diffs.Use(groups.Length, () => _list.Add(new AutoModeDiffSelectionElement(_send))))
            entry.Setup(groups[i].Diff, groups[i].Heroes);
    }
}
