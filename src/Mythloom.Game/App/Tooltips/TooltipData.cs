using Mythloom.Game.Config;

namespace Mythloom.Game.App;

/// <summary>One entry of a tooltip: a header, if there is one, and an explanation.</summary>
public sealed class TooltipData(string table, string header, string content, TooltipData.TooltipType type = TooltipData.TooltipType.Text)
{
    public enum TooltipType
    {
        /// <summary>Header and content name entries of the table.</summary>
        Text = 0,

        /// <summary>The content is the id of a card, which is shown as a picture.</summary>
        Card = 1,

        /// <summary>Header and content are the texts themselves.</summary>
        NonLocalze = 2,
    }

    public TooltipData() : this("", "", "") { }

    /// <summary>The table of keywords if none is given.</summary>
    public string table { get; set; } = table;

    public string header { get; set; } = header;

    public string content { get; set; } = content;

    /// <summary>The value for the header's {0}: a text, or the table and the entry of one.</summary>
    public string[]? headerParam { get; set; }

    /// <inheritdoc cref="headerParam"/>
    public string[]? contentParam { get; set; }

    public TooltipType type { get; set; } = type;

    /// <summary>Whether the content alone says enough where there is little room.</summary>
    public bool IsNote { get; init; }

    /// <summary>Say where the numbers in the content come from, in place of the general explanations of these stats.</summary>
    public IReadOnlyList<TooltipData> Sources { get; init; } = [];

    /// <summary>The header in the player's language.</summary>
    public string HeaderText => Read(header, headerParam);

    /// <inheritdoc cref="HeaderText"/>
    public string ContentText => Read(content, contentParam);

    /// <summary>An entry with texts that are already in the player's language.</summary>
    public static TooltipData Plain(string header, string content) => new("", header, content, TooltipType.NonLocalze);

    public static TooltipData Keyword(string key) => new("", $"{key}_kt", $"{key}_kd");

    /// <summary>Explains the Block of an enemy, which lasts until its own next turn. The keyword's usual explanation speaks of the player's.</summary>
    public static TooltipData EnemyBlock => Plain(Texts.Keyword("block_kt"), Texts.General("enemy_block_hint"));

    /// <summary>Replaces the explanation of Block in the entries about an effect or a card with which an enemy gains some.</summary>
    public static void ExplainEnemyBlock(List<TooltipData> entries)
    {
        if (!entries.Exists(static entry => entry.HeaderText == Texts.Keyword("amplify_block_kt"))) return;
        var block = EnemyBlock;
        entries.RemoveAll(entry => entry.HeaderText == block.header);
        entries.Add(block);
    }

    /// <summary>Says what a gem does. The screens put the numbers of the run's hero into it, and say where these come from.</summary>
    [Joint]
    public static Func<int, (string Rules, IReadOnlyList<TooltipData> Sources)> DescribeGem { get; set; } =
        static id => (Texts.Adventure(LocalizeUtility.GetGemDescriptionEntryTableById(id)), []);

    public static TooltipData GemTooltipData(int id)
    {
        var (rules, sources) = DescribeGem(id);
        return new("", Texts.Adventure(LocalizeUtility.GetGemNameEntryTableById(id)), rules, TooltipType.NonLocalze) { Sources = sources };
    }

    string Read(string entry, string[]? param)
    {
        if (type != TooltipType.Text || entry == "") return entry;
        string texts = table == "" ? GameConfig.KEYWORD_LOCALIZE_TABLE : table;
        return param switch
        {
            null or [] => Texts.Get(texts, entry),
            [var text] => Texts.Get(texts, entry, text),
            [var otherTable, var otherEntry, ..] => Texts.Get(texts, entry, Texts.Get(otherTable, otherEntry)),
        };
    }
}
