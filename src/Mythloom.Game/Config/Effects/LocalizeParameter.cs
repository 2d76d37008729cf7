namespace Mythloom.Game.Config;

/// <summary>An argument of a description in the tables.</summary>
public sealed class LocalizeParameter(LocalizeParameterType type, string[] param)
{
    public readonly LocalizeParameterType Type = type;
    public readonly string[] Param = param;

    /// <summary>Reads "type,text,text"; the type by name or number.</summary>
    public static LocalizeParameter FromString(string text)
    {
        string[] pieces = text.Split(',');
        var type = (LocalizeParameterType)MemberNames.Parse(typeof(LocalizeParameterType), pieces[0]);
        string[] param = pieces[1..];
        if (param.Length == 0 && type is (LocalizeParameterType.CardName or LocalizeParameterType.Style)) throw new FormatException($"{type} needs a name");

        if (type == LocalizeParameterType.Style) param[0] = $"<style={param[0]}></style>";
        return new(type, param);
    }

    /// <summary>Arguments joined by ";".</summary>
    public class LocalizeParamaterConverter : CellConverter
    {
        protected override object? Read(string text, Type type, Action<string> report) =>
            string.IsNullOrWhiteSpace(text) ? null : text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(FromString).ToArray();
    }
}
