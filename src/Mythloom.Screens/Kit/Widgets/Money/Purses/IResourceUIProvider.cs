using System.Numerics;

namespace Mythloom.Screens.Widgets;

/// <summary>Tells a <see cref="CustomResourceUIHeader"/> how much of a resource the player holds.</summary>
public interface IResourceUIProvider : IDisposable
{
    /// <summary>The item whose icon and description stand for the resource.</summary>
    Item Kind { get; }

    string GetCurrentValue();

    /// <summary>Replaces the former observer.</summary>
    void SubscribeChange(Action<int> observer);

    bool IsEqual(Item cost);
}

/// <summary>A screen that shows the tooltip of its resource header itself.</summary>
public interface IResourceTooltip
{
    /// <param name="position">In pixels.</param>
    void OnShow(Item cost, Vector2 position);

    void OnHide();
}
