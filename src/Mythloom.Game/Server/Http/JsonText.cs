using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mythloom.Game.Server;

/// <summary>An answer of the server, parsed once. Optional members are common, so a missing one is not logged.</summary>
sealed class JsonText(string text)
{
    readonly JToken? _root = Parse(text);

    /// <summary>Whether the text is exactly one JSON value.</summary>
    public bool IsValid => _root is not null;

    public bool IsObject => _root is JObject;

    /// <summary>The text at a path with slashes; empty if there is none. The path can continue into a text that contains JSON.</summary>
    public string this[string path] => path.Split('/').Aggregate(_root, Member) switch
    {
        null => "",
        JValue plain => plain.ToString(CultureInfo.InvariantCulture),
        var branch => branch.ToString(Formatting.None),
    };

    static JToken? Member(JToken? parent, string name) => ((parent is { Type: JTokenType.String } ? Parse((string)parent!) : parent) as JObject)?[name];

    static JToken? Parse(string text)
    {
        try
        {
            using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
            var root = JToken.ReadFrom(reader);
            return reader.Read() ? null : root;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
