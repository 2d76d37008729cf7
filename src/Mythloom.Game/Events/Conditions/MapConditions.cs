using Mythloom.Game.Run;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Events;

/// <summary>A condition that is checked when it is created, and again whenever the run enters a node of the world map.</summary>
abstract class MapFollowingCondition : WorldCondition
{
    readonly WorldInformation _run = WorldInformation.instance!;
    readonly bool _tellsListeners;
    bool isMet;

    protected MapFollowingCondition(bool tellsListeners = false)
    {
        _tellsListeners = tellsListeners;
        _run.EnterNewMap += OnEnterNewMap;
        isMet = Test(_run.CurrentMapCoord);
    }

    public override bool IsMet() => isMet;

    public override void Dispose()
    {
        _run.EnterNewMap -= OnEnterNewMap;
        base.Dispose();
    }

    protected abstract bool Test(Node? node);

    void OnEnterNewMap(Node node)
    {
        isMet = Test(node);
        if (_tellsListeners) OnMetConditionChanged?.Invoke(isMet);
    }
}

sealed class WorldEnterMapCodition(int mapID) : MapFollowingCondition
{
    protected override bool Test(Node? node) => WorldInformation.IsContainMap(mapID);
}

sealed class MapDepthCodition(int depth) : MapFollowingCondition
{
    protected override bool Test(Node? node) => node is not null && depth >= node.Point.y;
}

sealed class EnemyAvailableCondition(int idMonster) : MapFollowingCondition
{
    protected override bool Test(Node? node) => WorldInformation.IsEnemyAvailable(idMonster);
}

sealed class ItemAvailableCondition(int idItem) : MapFollowingCondition(tellsListeners: true)
{
    protected override bool Test(Node? node) => WorldInformation.IsItemAvailable(idItem);
}

sealed class WorldItemInRangeCondition(int idItem, int range) : MapFollowingCondition(tellsListeners: true)
{
    protected override bool Test(Node? node) => WorldInformation.IsItemAvailable(idItem, range);
}

/// <summary>Holds until the run enters another node.</summary>
sealed class StayInMapCondition() : MapFollowingCondition(tellsListeners: true)
{
    int _tests;

    protected override bool Test(Node? node) => _tests++ == 0;
}
