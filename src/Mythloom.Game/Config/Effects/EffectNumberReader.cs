namespace Mythloom.Game.Config;

/// <summary>
/// Reads the numbers of an effect one after the other. Where its <see cref="EffectShapes">shape</see> has a member of an enumeration or an executer, the name
/// stands for the number.
/// </summary>
struct EffectNumberReader(string shape)
{
    int _next;
    char _sign = 'n';

    public float Read(string text)
    {
        Advance();
        if (!float.TryParse(text, out float number)) number = ReadName(text);
        if (_sign is 'S' || _sign is 'Z' && number != 0)
        {
            shape = EffectShapes.OfExecuter((int)number);
            _next = 0;
        }
        return number;
    }

    /// <summary>The same numbers without names.</summary>
    public static string WithoutNames(string text, string shape)
    {
        EffectNumberReader reader = new(shape);
        return string.Join(',', text.Split(',').Select(piece => reader.Read(piece)));
    }

    void Advance()
    {
        if (_next < shape.Length && shape[_next] == '?') _next++;
        if (_next >= shape.Length) _sign = 'n';
        else if (shape[_next] != '*') _sign = shape[_next++];
    }

    readonly float ReadName(string text)
    {
        if (EffectShapes.EnumerationOf(_sign) is { } members) return MemberNames.Read(members, text);
        return _sign is 'S' or 'Z' ? ExecuterNames.Read(text) : float.Parse(text);
    }
}
