using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Save;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>The picture behind the tabs of an event: its location, and the god with a light for each completed rune.</summary>
public abstract class EventScene : Node
{
    /// <summary>Horizontal centres of the picture and of the panels, as shares of the window's width.</summary>
    public const float PictureSide = .19f, BoardSide = .69f;

    readonly string _place;
    readonly BackdropView _backdrop = new();
    int _hero;

    protected EventScene(string place)
    {
        _place = place;
        Fill = true;
        Blocks = false;
        Add(_backdrop, Floor);
        Floor.Add(new Dust(40) { Size = new(700), Place = new(0, 300) });
    }

    /// <summary>Key of a general text with the story of the event.</summary>
    public abstract string Story { get; }

    /// <summary>Positioned at the god's feet.</summary>
    protected Node Floor { get; } = new() { Anchor = new(PictureSide, .3f), Size = Vector2.Zero };

    protected Figure Hero { get; } = new();

    /// <summary>Loads the location and the figure on another thread.</summary>
    public Task ReadAhead(NorseEventAPI running)
    {
        string? figure = FigureOf(running);
        return Jobs.Run(() =>
        {
            Backdrops.Find(_place);
            if (figure is not null) Puppets.Find(figure);
        });
    }

    /// <summary>An event without a hero has no runes either, and shows only the location.</summary>
    public virtual void Show(NorseEventAPI running)
    {
        _backdrop.Backdrop = Backdrops.Find(_place);
        if (running.MainCharacter == 0) return;
        if (_hero != running.MainCharacter) Hero.SetupGraphic(_hero = running.MainCharacter);
        int runes = running.Runes.RuneCount - 1;
        ShowRunes(Enumerable.Range(1, runes).Count(rune => running.Runes.GetStack(rune).state == EventGodQuestStackData.State.FINISHED));
    }

    protected virtual string? FigureOf(NorseEventAPI running) =>
        ConfigController.ConfigCharacterSkin.GetRecordByKeySearch(running.MainCharacter)?.animAssetPath;

    protected virtual void ShowRunes(int finished) { }
}
