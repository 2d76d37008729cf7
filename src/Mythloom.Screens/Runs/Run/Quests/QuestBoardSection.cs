using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>A collapsible section of the board with one kind of quests. Open quests come first.</summary>
public sealed class QuestBoardSection : Node
{
    const float HeadHeight = 60, Step = QuestBoardInfoElement.LineHeight + Space.Small;

    readonly string _title;
    readonly Action _resized;
    readonly Label _heading = new(Theme.Type.Carved(32, Colour.Paper)) { Anchor = Anchor.Left, Place = new(64, 0), Align = Anchor.Left, Size = new(780, 48) };
    readonly Icon arrowTrans = new(MaterialIconKind.ChevronUp, 44, Colour.Muted) { Anchor = Anchor.Right, Pivot = Anchor.Centre, Place = new(-30, 0) };
    readonly Label allCompletedText = new(Theme.Type.Body with { Size = 26 }) { Anchor = Anchor.Top, Align = Anchor.Centre, Colour = Colour.Muted };
    readonly Node container = new() { Anchor = Anchor.Top, Place = new(0, -HeadHeight), Size = Vector2.Zero };
    readonly List<QuestBoardInfoElement> elements = [];
    int _count;

    /// <param name="title">Key of a general text; with the suffix "_empty" it is the text for a section without quests.</param>
    /// <param name="resized">Called when the player has expanded or collapsed the section.</param>
    public QuestBoardSection(string title, MaterialIconKind sign, float width, Action resized)
    {
        _title = title;
        _resized = resized;
        Anchor = Anchor.Top;
        Size = new(width, HeadHeight);
        Button head = new() { Name = title, Anchor = Anchor.Top, Size = Size, ClickSound = "press", HoverSound = "hover", Clicked = Toggle };
        Add(head.With(new Icon(sign, 40, Colour.Ember) { Anchor = Anchor.Left, Place = new(Space.Small, 0) }, _heading, arrowTrans), container);
        container.Add(allCompletedText).Size = new(width, QuestBoardInfoElement.LineHeight);
    }

    public bool isExpaned { get; private set; } = true;

    public void Init(IEnumerable<IQuestBoardElement> quests)
    {
        List<IQuestBoardElement> sorted = [.. quests.OrderBy(quest => quest.IsCompleted())];
        (_count, _heading.Text) = (sorted.Count, Texts.General(_title));
        (allCompletedText.On, allCompletedText.Text) = (_count == 0, Texts.General(_title + "_empty"));
        foreach (var (i, line) in elements.Use(_count, () => container.Add(new QuestBoardInfoElement(Width))))
        {
            line.Place = new(0, -i * Step);
            line.Init(sorted[i]);
        }
        SetExpand(isExpaned);
    }

    public void SetExpand(bool expanded)
    {
        isExpaned = expanded;
        container.On = expanded;
        arrowTrans.Scale = new(1, expanded ? 1 : -1);
        Height = HeadHeight + (expanded ? Math.Max(_count, 1) * Step : 0);
    }

    void Toggle()
    {
        SetExpand(!isExpaned);
        _resized();
    }
}
