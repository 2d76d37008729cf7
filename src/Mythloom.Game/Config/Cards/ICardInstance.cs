namespace Mythloom.Game.Config;

/// <summary>A card that somebody holds, as far as the card table sorts it.</summary>
public interface ICardInstance
{
    Vector2Int CardID { get; }

    IReadOnlyList<int> Gems { get; }
}
