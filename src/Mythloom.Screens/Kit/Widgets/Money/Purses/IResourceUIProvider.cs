using System.Numerics;

namespace Mythloom.Screens.Widgets;

/// <summary>Provides the amount of a resource for a <see cref="CustomResourceUIHeader"/>.</summary>
public interface IResourceUIProvider : IDisposable
{
    /// <summary>The item whose icon and description represent the resource.</summary>
    Item Kind { get; }

    string GetCurrentValue();

    /// <summary>Replaces the previous observer.</summary>
    void SubscribeChange(Action<int> observer);

    bool IsEqual(Item cost);
}

/// <summary>A screen that shows the tooltip of its resource counter itself.</summary>
public interface IResourceTooltip
{
    /// <param name="position">In pixels.</param>
    void OnShow(Item cost, Vector2 position);

    void OnHide();
}
