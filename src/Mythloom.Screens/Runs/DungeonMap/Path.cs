using System.Numerics;
using Mythloom.Game.Maps;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.DungeonMap;

/// <summary>The line between two rooms: red where the hero has been, bright where he can go next, dashed further ahead, faint where he no longer can.</summary>
public sealed class Path : Node
{
    const int Points = 25;
    const float Sag = 30, UnreachableAlpha = .22f;
    const double Fading = .5;

    readonly Polyline _edge = new() { Colour = Colour.Ink }, _line = new();
    readonly Dungeon.Room? _from;
    readonly Dungeon.Room _to;

    /// <param name="from">Null for a path from the entrance.</param>
    public Path(Dungeon.Room? from, Vector2 start, Dungeon.Room to, Vector2 end)
    {
        _from = from;
        _to = to;
        Anchor = Anchor.Left;
        Vector2 reach = new((end.X - start.X) * .45f, 0), sag = new(0, -Sag);
        var way = WayPath.Bezier(start, start + reach + sag, end - reach + sag, end);
        Vector2[] points = [.. Enumerable.Range(0, Points).Select(i => way.At(i / (Points - 1f)))];
        _edge.SetPoints(points);
        _line.SetPoints(points);
        Add(_edge, _line);
    }

    bool IsBehind => _from is null or { state: Dungeon.Room.State.Visited or Dungeon.Room.State.Current };

    bool IsWalked => IsBehind && _to.state is Dungeon.Room.State.Visited or Dungeon.Room.State.Current;

    bool IsNext => IsBehind && _to.state == Dungeon.Room.State.Next;

    bool IsAhead => _from?.state is Dungeon.Room.State.Next or Dungeon.Room.State.Far;

    float StateAlpha => IsWalked || IsNext || IsAhead ? 1 : UnreachableAlpha;

    public void RenderCurrentState()
    {
        Restyle();
        _line.Alpha = _edge.Alpha = StateAlpha;
    }

    public Tween DoRenderCurrentState() =>
        new Sequence(this).Then(Restyle).Then(_line.TweenAlpha(StateAlpha, Fading)).Together(_edge.TweenAlpha(StateAlpha, Fading));

    void Restyle()
    {
        bool isSolid = IsWalked || IsNext;
        (_line.Colour, _line.Thickness) = (IsWalked ? Colour.Ember : IsNext ? Colour.Lamp : Colour.Brass.Farther(.15f), isSolid ? 7 : 4.5f);
        _edge.Thickness = _line.Thickness + 6;
        _line.SetDashes(isSolid ? [] : [15, 12]);
    }
}
