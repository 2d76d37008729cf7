using System.Text.RegularExpressions;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>Names and descriptions of effects and map passives. Each text is built once per language.</summary>
public static partial class EffectLocalizeCollection
{
    static readonly Dictionary<string, string> LocalizeTable = [];

    static EffectLocalizeCollection()
    {
        Texts.Changed += Clear;
        ResourceLoader.instance.SceneReleased += Clear;
    }

    public static string KeyTable(IEffectLocalizeData data) =>
        string.IsNullOrEmpty(data.OverrideLocalizeTable) ? GameConfig.KEYWORD_LOCALIZE_TABLE : data.OverrideLocalizeTable;

    /// <summary>The tooltip of an effect in a battle: its shares are numbers, and further entries say where these come from.</summary>
    public static List<TooltipData> GetTooltipData(IEffect effect, IUnit bearer)
    {
        var said = GetTooltipData(effect);
        if (effect.GetIconData() is not { } data || Texts.Written(KeyTable(data), data.KeyLocalize + "_kd") is not { } written) return [said];
        bool isOwn = effect.GetRawData()?.All(static stacks => stacks.isSelf) == true;
        var (rules, sources) = CardNumbers.Fill(SoulTexts.WithMarksOfBattle(written, data, bearer), data, bearer, isOwn);
        if (bearer.self == TargetType.Enemy && SpeaksToBearer(data)) sources = [TooltipData.Plain("", Texts.General("enemy_has_your_effect")), .. sources];
        return [TooltipData.Plain(said.header, Texts.Fill(rules, LocalizeUtility.GetSkillLocalizeParameters(data.LocalizeParameters))), .. sources];
    }

    public static TooltipData GetTooltipData(IEffect effect)
    {
        if (effect.GetIconData() is not { } data) return TooltipData.Plain(effect.EffectID, "");
        string table = KeyTable(data);
        string name = string.IsNullOrEmpty(data.OverrideKeyNameLocalize) ? data.KeyLocalize + "_kt" : data.OverrideKeyNameLocalize;
        string header = Find(effect.EffectID + "_header", () => Texts.Get(table, name, data.NameLocalizeParam));
        string content = Find(effect.EffectID + "_content", () =>
            RuleTexts.Get(table, data.KeyLocalize + "_kd", data, LocalizeUtility.GetSkillLocalizeParameters(data.LocalizeParameters)));
        return TooltipData.Plain(header, content);
    }

    /// <summary>The last digit of the id is the level, which is part of the name.</summary>
    public static (string Name, string Description) GetMapPassiveLocalize(ConfigMapPassiveRecord record)
    {
        string key = StringUtility.ToMapCurse(record.id);
        return (Find(key + "_name", () => Texts.Adventure(record.localizeKeyName, record.id % 10)),
            Find(key + "_des", () => RuleTexts.Get(GameConfig.ADVENTURE_LOCALIZE_TABLE, record.localizeKeyDes, record,
                LocalizeUtility.GetSkillLocalizeParameters(record.localizeParameters))));
    }

    public static void Clear() => LocalizeTable.Clear();

    /// <summary>
    /// An effect of the hero's cards can be copied or moved to an enemy, and its text then means the enemy by "you". What monsters bring always speaks to the
    /// player.
    /// </summary>
    static bool SpeaksToBearer(IEffectLocalizeData data) => data is IRecordKeyValue<int> row && !HeroSkillInfomation.IsOfMonster(row.GetValue())
        && You.IsMatch(Texts.Find(Texts.English, KeyTable(data), data.KeyLocalize + "_kd") ?? "");

    static string Find(string key, Func<string> write) => LocalizeTable.TryGetValue(key, out string? text) ? text : LocalizeTable[key] = write();

    /// <summary>Looked for in English, because some languages say it only by the form of a verb.</summary>
    [GeneratedRegex(@"\byou(rs?|rself)?\b", RegexOptions.IgnoreCase)]
    private static partial Regex You { get; }
}
