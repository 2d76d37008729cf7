using Material.Icons;
using Mythloom.Game.Quests;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>A quest of the run's board, on a slip of paper with a mark that tells whether it is done.</summary>
public sealed class QuestBoardInfoElement : Node
{
    public const float LineHeight = 84;

    const float Indent = 84;

    readonly Label txtContent = new(Theme.Type.OnPaper with { Size = 28 }) { Anchor = Anchor.Left, Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 28) };
    readonly Icon _open = Mark(MaterialIconKind.CheckboxBlankCircleOutline, Colour.Ember), _done = Mark(MaterialIconKind.CheckCircle, Colour.Ink);

    public QuestBoardInfoElement(float width)
    {
        (Anchor, Size) = (Anchor.Top, new(width, LineHeight));
        (txtContent.Place, txtContent.Size) = (new(Indent, 0), new(width - Indent - Space.Large, LineHeight - Space.Small));
        Add(new Surface(static size => new PaperFace(size)), _open, _done, txtContent);
    }

    public void Init(IQuestBoardElement quest)
    {
        bool isDone = quest.IsCompleted();
        (txtContent.Text, _open.On, _done.On, Alpha) = ($"{quest}", !isDone, isDone, isDone ? .7f : 1);
    }

    static Icon Mark(MaterialIconKind kind, SkiaSharp.SKColor colour) => new(kind, 40, colour) { Anchor = Anchor.Left, Place = new(Space.Large, 0) };
}
