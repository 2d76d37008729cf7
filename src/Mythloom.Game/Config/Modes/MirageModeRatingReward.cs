namespace Mythloom.Game.Config;

/// <summary>The points that a rating requires, and its rewards.</summary>
public sealed class MirageModeRatingReward(int point, RatingType ratingType, List<Item> rewardItems)
{
    public readonly int point = point;
    public readonly RatingType ratingType = ratingType;
    public readonly List<Item> rewardItems = rewardItems;

    public MirageModeRatingReward() : this(0, RatingType.EX, []) { }

    /// <summary>Reads "points:item;item".</summary>
    public MirageModeRatingReward(string text, int index) : this(Points(text), (RatingType)index, Rewards(text)) { }

    [UnusedByGame]
    public static MirageModeRatingReward Undefined => new(-1, RatingType.Undefined, []);

    static int Points(string text) => int.TryParse(text.Split(':')[0], out int points) ? points : 0;

    static List<Item> Rewards(string text) => [.. new Pieces(text, ':').Text(1).Split(';').Select(Item.FromString)];
}

/// <summary>The best rating first, with "|" between them.</summary>
public class JsonConverterMirageRatingRewards : CellConverter
{
    protected override object? Read(string text, Type type, Action<string> report) =>
        text.Length == 0 ? null : text.Split('|').Select((rating, index) => new MirageModeRatingReward(rating, index)).ToList();
}
