namespace Mythloom.Game.Config;

public enum UnlockConditionType
{
    UnlockMap = 1,
}

/// <summary>The condition under which a map is offered.</summary>
public readonly record struct UnlockCondition(UnlockConditionType condition, int idTarget)
{
    /// <summary>Reads "kind~target".</summary>
    public static UnlockCondition FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new((UnlockConditionType)parts.Member(0, typeof(UnlockConditionType)), parts.Whole(1));
    }
}

public class JsonConvertUnlockConditions() : EntriesConverter<UnlockCondition>(UnlockCondition.FromString);
