namespace Mythloom.Game.Config;

/// <summary>A card that somebody holds, as far as the card table sorts it.</summary>
public interface ICardInstance
{
    Int2 CardID { get; }

    IReadOnlyList<int> Gems { get; }
}
