namespace Mythloom.Game.Config;

/// <summary>One member, by its exact name or its number. An empty cell gives none.</summary>
public class JsonConverterEnum<T>() : MemberConverter(typeof(T)) where T : struct, Enum;

/// <summary>The shared code for all enumerations, so that each further one costs no start-up time.</summary>
public abstract class MemberConverter(Type members) : CellConverter
{
    protected override object? Read(string text, Type type, Action<string> report) => text.Length == 0 ? null : MemberNames.Parse(members, text);

    protected override string Write(object value) => value.ToString()!;
}

/// <summary>"Attack,Defend": a list of members by their exact names.</summary>
public class JsonConvertListEnum<T> : CellConverter where T : struct, Enum
{
    protected override object Read(string text, Type type, Action<string> report) =>
        text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(name => (T)MemberNames.Parse(typeof(T), name)).ToList();
}

/// <summary>"First|Second": flags that hold together.</summary>
public class ConvertEnumFlag<T> : CellConverter where T : struct, Enum
{
    public override bool CanConvert(Type objectType) => objectType == typeof(int);

    protected override object? Read(string text, Type type, Action<string> report)
    {
        if (text.Length == 0) return null;
        int flags = text.Split('|', StringSplitOptions.RemoveEmptyEntries)
            .Aggregate(0, (all, name) => all | Convert.ToInt32(MemberNames.Parse(typeof(T), name)));
        return type.IsEnum ? Enum.ToObject(type, flags) : flags;
    }

    protected override string Write(object value) =>
        string.Join('|', Enum.GetValues<T>().Where(member => (Convert.ToInt32(member) & Convert.ToInt32(value)) != 0));
}
