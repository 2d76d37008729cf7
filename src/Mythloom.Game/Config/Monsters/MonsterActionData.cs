namespace Mythloom.Game.Config;

/// <summary>A card that an enemy plays, and the counts that its deck reports at that time.</summary>
public sealed class MonsterActionData(Int2 id, List<int> gems, int lifeTime = 0, int cardInHandCount = 0,
    int cardNumberByCardType = 0, int colorInHand = 0, int specialMana = 0)
{
    [Refers(typeof(ConfigCardData))] public readonly Int2 id = id;
    [Refers(typeof(ConfigCardModifierGem))] public readonly List<int> gems = gems;
    public readonly int cardInHandCount = cardInHandCount;
    public readonly int cardNumberByCardType = cardNumberByCardType;
    public readonly int colorInHand = colorInHand;
    public readonly int lifeTime = lifeTime;

    /// <summary>The enemy's energy while it acts.</summary>
    public readonly int specialMana = specialMana;

    /// <summary>Reads "card|hand|byType|colour|lifeTime|energy|gem,gem", of which only the card must be there.</summary>
    public static MonsterActionData FromString(string text)
    {
        Pieces parts = new(text, '|');
        var card = parts.Wholes(0);
        return new(new(card[0], card.Count > 1 ? card[1] : 0), parts.Count > 6 ? parts.Wholes(6) : [],
            parts.Whole(4, 0), parts.Whole(1, 0), parts.Whole(2, 0), parts.Whole(3, 0), parts.Whole(5, 0));
    }
}

/// <summary>An enemy's hand for one turn.</summary>
public sealed class ListMonsterActionCollection(List<MonsterActionData> data)
{
    public readonly List<MonsterActionData> data = data;

    public ListMonsterActionCollection() : this([]) { }
}

/// <summary>Turns stand between "~", their cards between ";".</summary>
public class JsonConverterListCollection : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) =>
        text.Split('~', StringSplitOptions.RemoveEmptyEntries).Select(Turn).ToList();

    static ListMonsterActionCollection Turn(string text) => new([.. text.Split(';').Select(MonsterActionData.FromString)]);
}
