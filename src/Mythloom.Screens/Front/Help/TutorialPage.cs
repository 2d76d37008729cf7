using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Help;

/// <summary>A help page: a picture with numbered markers, and a note for each number below. It is built when it is first shown.</summary>
public sealed class TutorialPage : Node
{
    const double Sliding = .2, Fading = .15;
    const int NotesInRow = 3;
    const float PinRoom = 54, TitleHeight = 42;

    static readonly Vector2 startPos = new(75, 0), NoteSize = new(HelpScene.FullSize.X / NotesInRow, 186);

    readonly HelpTopic _topic;
    string? _language;

    internal TutorialPage(HelpTopic topic)
    {
        _topic = topic;
        Fill = true;
        On = false;
    }

    /// <summary>Animates on real time, because the game is paused while help is shown during a run.</summary>
    public void OnShow(Action? callback)
    {
        Tweens.Kill(this);
        Alpha = 0;
        Place = startPos;
        On = true;
        if (_language != Texts.Language) UpdateLocalize();
        this.TweenPlaceX(0, Sliding).OnRealTime().OnCompleted(() => callback?.Invoke());
        this.TweenAlpha(1, Fading).OnRealTime();
    }

    public void OnHide() => On = false;

    /// <summary>Rebuilds the page in the current language.</summary>
    public void UpdateLocalize()
    {
        _language = Texts.Language;
        DestroyChildren();
        Add(_topic.Draw()).Anchor = Anchor.Top;
        for (int i = 0; i < HelpTopic.NoteCount; i++) AddNote(i);
    }

    void AddNote(int index)
    {
        string key = $"help_{_topic.Key}_{index + 1}";
        Vector2 corner = new(index % NotesInRow * NoteSize.X, -HelpScene.FullSize.Y - Space.Wide - index / NotesInRow * NoteSize.Y);
        float width = NoteSize.X - PinRoom - Space.Large;
        var pin = Add(HelpScene.NewPin(index + 1));
        (pin.Anchor, pin.Place) = (Anchor.TopLeft, corner);
        Add(new Label(Theme.Type.Carved(28), Texts.General(key))
        {
            Anchor = Anchor.TopLeft, Place = corner + new Vector2(PinRoom, 0), Size = new(width, TitleHeight), Align = Anchor.Left,
            AutoSize = (Theme.Type.Smallest, 28),
        });
        Add(new EqualLabel(Theme.Type.Body with { Size = 23 }, Texts.General($"{key}_des"))
        {
            Anchor = Anchor.TopLeft, Place = corner + new Vector2(PinRoom, -TitleHeight), Size = new(width, NoteSize.Y - TitleHeight - Space.Small),
            Align = Anchor.TopLeft,
        });
    }
}
