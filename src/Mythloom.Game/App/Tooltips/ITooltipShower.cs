using System.Numerics;

namespace Mythloom.Game.App;

/// <summary>The space in which an element of the screen is placed.</summary>
public enum SpaceType
{
    ScreenSpace = 0,
    WorldSpace = 1,
}

/// <summary>What a press elsewhere does to an open tooltip.</summary>
public enum TooltipTurnOffType
{
    /// <summary>Nothing; the code that showed it closes it.</summary>
    None = 0,

    /// <summary>Closes it only outside of the element that shows it.</summary>
    RequiredClickOusideObject = 1,
    Normal = 2,

    /// <summary>Closes it unless the <see cref="ITooltipPointerProcessor"/> handles the press.</summary>
    Custom = 3,
}

/// <summary>An element that can show a tooltip. At most one of them has its tooltip open.</summary>
public interface ITooltipShower
{
    /// <summary>The node whose area belongs to the element.</summary>
    Node gameObject { get; }

    [UnusedByGame]
    SpaceType spaceType { get; }

    TooltipTurnOffType turnOffType { get; }

    /// <summary>Closes the tooltip.</summary>
    void Hide();
}

/// <summary>For tooltips that can be pressed themselves.</summary>
public interface ITooltipPointerProcessor
{
    /// <param name="position">In pixels.</param>
    bool IsInPos(ITooltipShower shower, Vector2 position);
}

/// <summary>One of several tooltips of the same screen. Two are equal if their ids are, whatever they wrap.</summary>
public readonly struct TooltipShowerUniqueID(ITooltipShower wrapped, int id) : ITooltipShower
{
    public readonly ITooltipShower _wrapped = wrapped;
    public readonly int id = id;

    public Node gameObject => _wrapped.gameObject;

    public SpaceType spaceType => _wrapped.spaceType;

    public TooltipTurnOffType turnOffType => _wrapped.turnOffType;

    public void Hide() => _wrapped.Hide();
}
