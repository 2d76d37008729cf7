using System.Numerics;

namespace Mythloom.Spare;

/// <summary>The settings of objects that move about a scene; layers are bit masks.</summary>
public sealed class GameConfigData
{
    /// <summary>How far a move stops short of its end.</summary>
    public float distanceFromObstacle = .1f;
    public int obstacleLayer, playerLayer, interactalbeObjectLayer, enemyLayer;
    public Vector2 ItemDropDistance;
    public float BloomIntensity = 1.5f;

    public static GameConfigData Current { get; } = new();
}
