/*
 * Tests the spatial helpers for 2D and 3D: moves and rays against colliders, nearest-target
 * searches, random walkable points and jump animations. Put places a named owner with a collider
 * beneath it, and the helpers find these by layer number. Both dimensions run on the same scene,
 * so differences come only from depth, which the 2D versions ignore.
 */
using System.Numerics;
using Mythloom.Spare;
using static Mythloom.Spare.UtilitiesFunction2D;
using static Mythloom.Spare.UtilitiesFunction3D;

namespace Mythloom.Tests.Foundation;

public sealed class SceneQueryTests : IDisposable
{
    const int Walls = 1, Foes = 2;

    readonly Headless _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The wall at 10 has a size of 1, so it is met at 9, and a gap of 0.1 leaves 8.9. A minimum of
    /// 15 is more than 9, so the move fails and its target stays at the full 20. On the other layer
    /// nothing is met, and 20 - 0.1 = 19.9 is free.
    /// </summary>
    [Theory]
    [InlineData(Walls, 5, true, 8.9f, 8.9f)]
    [InlineData(Walls, 15, false, 20, 19.9f)]
    [InlineData(Foes, 15, true, 19.9f, 19.9f)]
    public void A_move_stops_short_of_an_obstacle_on_its_layers(int layers, float minDist, bool isFree, float tried, float reached)
    {
        var mover = Put("mover", default, Walls);
        Put("wall", new(10, 0, 0), Walls);
        Put("beside", new(5, 3, 0), Walls);
        Assert.Equal(isFree, TryMoveTo2D(mover, Vector2.UnitX, 20, minDist, layers, out var flat));
        Assert.Equal(isFree, TryMoveTo3D(mover, Vector3.UnitX, 20, minDist, layers, out var deep));
        Assert.All([flat.X, deep.X], x => Assert.Equal(tried, x, .01f));
        Assert.Equal(reached, UtilitiesFunction2D.RaycastAndGetHitPoint(default, Vector2.UnitX, 20, minDist, layers).X, .01f);
        Assert.Equal(reached, UtilitiesFunction3D.RaycastAndGetHitPoint(default, Vector3.UnitX, 20, minDist, layers).X, .01f);
    }

    [Fact]
    public void Searches_find_the_nearest_that_counts_and_the_later_of_two()
    {
        Put("first", new(4, 0, 0), Foes);
        Put("second", new(0, 4, 0), Foes);
        Put("ahead", new(1, 0, 6), Foes);
        Put("gone", default, Foes).On = false;
        // Without depth, ahead is only 1 away. In 3D it is about 6.1 away, so first and second tie
        // at 4 and the later one wins. The one at distance 0 is switched off and never counts.
        Assert.Equal("ahead", GetClosestCollider2D<Node>(default, 9, Foes)?.Name);
        Assert.Equal("second", GetClosestCollider3D<Node>(default, 9, Foes)?.Name);
        Assert.Equal("first", GetClosestCollider3D<Node>(default, 9, Foes, node => node.Name != "second")?.Name);
        Assert.Null(GetClosestCollider3D<Node>(default, 2, Foes));
        // Seen along the depth axis, ahead is about 9 degrees off, while the other two stand at
        // right angles to it.
        Assert.Equal(["ahead"], GetTargetByAngle(Put("eye", default, Walls), 9, Foes, .5f).Select(one => one.Parent!.Name));
    }

    [Fact]
    public void A_walkable_point_is_drawn_again_until_one_is_found_but_not_for_ever()
    {
        var found = GetRandomPosInNavMesh(default, 5, (point, _) => point.X > 2 ? point : null);
        Assert.True(found.X > 2 && found.Length() <= 5);
        // When no draw is walkable the search gives up and returns the starting point.
        Assert.Equal(Vector3.One, GetRandomPosInNavMesh(Vector3.One, 5, (_, _) => null));
    }

    [Fact]
    public void Jumps_end_at_their_goal_and_an_unscaled_one_runs_while_time_stands_still()
    {
        Node jumper = Put("jumper", default, 0), shadow = Put("shadow", default, 0), turner = Put("turner", default, 0), plain = Put("plain", default, 0);
        var (highest, landings) = (0f, 0);
        // With time stopped only the unscaled jump moves: it peaks at its height of 50, while the
        // other two wait and no landing is counted.
        Clock.TimeScale = 0;
        DoJump2D(jumper, new(100, 0), 50, 1, 1, new(0, -5), shadow, () => highest = Math.Max(highest, jumper.ScreenPlace.Y), TimeScaleType.UNSCALED);
        DOJumpAndRotateInRandomPosition(turner, new(0, 300), .5, Eases.Linear, () => landings++);
        DOJumpAndRotateInRandomPosition(plain, new(70, 70));
        _game.Run(1.1);
        Assert.Equal((50, 0), (MathF.Round(highest), landings));
        Clock.TimeScale = 1;
        _game.Run(1);
        // The shadow ends at the goal plus its offset, (100, 0) + (0, -5). The turner ends facing
        // straight up along its path, while the plain jump keeps its angle of 0.
        Assert.Equal([new(100, 0), new(100, -5), new(0, 300), new(70, 70)],
            new[] { jumper, shadow, turner, plain }.Select(node => Vector2.Round(node.ScreenPlace)));
        Assert.Equal((1, 0), (landings, plain.Angle));
        Assert.Equal(90, turner.Angle, 3f);
    }

    /// <summary>
    /// Returns the collider and not its owner, so switching off or moving the result leaves the
    /// named owner as it is. The depth is set on the collider, since the screen place takes only x
    /// and y.
    /// </summary>
    static Collider Put(string name, Vector3 at, int layer)
    {
        var owner = Stage.Root.Add(new Node { Name = name });
        owner.ScreenPlace = at.AsVector2();
        return owner.Add(new Collider(1, layer) { Depth = at.Z });
    }
}
