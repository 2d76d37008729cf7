using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Lessons;

/// <summary>A text on a light panel, without a speaker.</summary>
public sealed class TutorialOnlyLineActor : Node, ITutorialActor
{
    readonly Label line = new(Theme.Type.OnPaper with { Size = 32 })
    {
        Name = "Line", Fill = true, SizeOffset = new(-88, -52), Align = Anchor.Centre, AutoSize = (22, 32),
    };

    public TutorialOnlyLineActor()
    {
        Size = new(900, 160);
        Blocks = false;
        On = false;
        Add(new Surface(static size => new PaperFace(size)), line);
    }

    public Node gameObject => this;

    public void OnShow(int actorID, int actorSide, Action? callback) => On = true;

    public void OnShowDialogue(string text, Action? callback)
    {
        line.Text = text;
        callback?.Invoke();
    }
}
