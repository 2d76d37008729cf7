using Mythloom.Game.App;
using Mythloom.Game.Modes;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Modes;

/// <summary>Lets a <see cref="Traveller"/> play mirages. The mirage's id is passed as the map; the mirage provides the hero.</summary>
public sealed class MirageItinerary : Itinerary
{
    int _id;

    /// <summary>The result of the last battle.</summary>
    public MirageResult Result { get; private set; } = null!;

    public override void CreateRun(int map, int hero) => _id = map;

    public override void Start() => GameManager.StartMirageMode(_id);

    public override (int Map, bool IsWon, int Points)? ResultOf(ViewParam param)
    {
        if (param is not MirageResult result) return null;
        Result = result;
        return (_id, true, Result.TotalPoint);
    }
}
