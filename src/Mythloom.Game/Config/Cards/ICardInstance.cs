namespace Mythloom.Game.Config;

/// <summary>A card that is owned or in play, with the properties by which the card table sorts.</summary>
public interface ICardInstance
{
    Int2 CardID { get; }

    IReadOnlyList<int> Gems { get; }
}
