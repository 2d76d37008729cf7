using System.Collections;
using System.Reflection;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

/// <summary>Follows all references in the tables and reports wrong ones to the author.</summary>
public sealed class ContentCheck(IReadOnlyCollection<TableAsset> tables)
{
    readonly Dictionary<Type, HashSet<object>> _keys = [];
    readonly List<string> _mistakes = [];
    readonly AskedPictures _asked = new();
    readonly HashSet<(Type Table, object Key)> _named = [];

    /// <summary>Whether a string table has an entry. If this is null, texts are not checked. The same applies to pictures and sounds.</summary>
    public Func<string, string, bool>? HasText { get; init; }

    public Func<string, bool>? HasPicture { get; init; }

    public Func<string, bool>? HasSound { get; init; }

    public Func<string, bool>? HasFixedDialogue { get; init; }

    public List<string> Run()
    {
        foreach (var table in tables)
        {
            foreach (var (record, line) in table.Rows) CheckRecord(record, new(table.Name, line));
            CheckKeys(table);
        }
        return _mistakes;
    }

    /// <summary>The members of enumerations that stand in the tables, after <see cref="Run"/>.</summary>
    public HashSet<Enum> Members { get; } = [];

    /// <summary>The rows of a table that no other row names. Call it after <see cref="Run"/>.</summary>
    public IEnumerable<(object Record, int Line)> Unnamed(TableAsset table) =>
        table.Rows.Where(row => !_named.Contains((table.GetType(), KeyOf(table, row.Record))));

    /// <summary>Cells are assigned by position, so a wrong header is an error, and so is a cell that was split because of missing quotes.</summary>
    public static List<string> CheckShape(TableAsset table, string text)
    {
        List<string> mistakes = [];
        var rows = TableAsset.SplitCSVFile(text);
        if (RecordType(table) is { } record)
        {
            string header = table.GetCSVData().Split('\n')[0];
            if (string.Join(',', rows[0]) != header) mistakes.Add($"{table.Name}, line 1: the header must read {header}");
            mistakes.AddRange(rows.Index().Where(row => row.Item.Length > TableColumn.Of(record).Length)
                .Select(row => $"{table.Name}, line {row.Index + 1}: more cells than columns; does a list lack its quotes?"));
            return mistakes;
        }
        foreach (var (i, column) in TableColumn.Of(table.GetType()).Index())
        {
            string label = i < rows.Count && rows[i].Length > 0 ? rows[i][0] : "";
            if (label != column.Field.Name) mistakes.Add($"{table.Name}, line {i + 1}: this is the line of {column.Field.Name}");
            else if (rows[i].Length > 2) mistakes.Add($"{table.Name}, line {i + 1}: more than one value; does a list lack its quotes?");
        }
        return mistakes;
    }

    void CheckKeys(TableAsset table)
    {
        if (RecordType(table) is null) return;
        foreach (var twice in table.Rows.GroupBy(row => KeyOf(table, row.Record)).Where(rows => rows.Count() > 1))
            _mistakes.Add($"{table.Name}, lines {string.Join(" and ", twice.Select(row => row.Line))}: all have the key {twice.Key}");
    }

    void CheckRecord(object record, Place place)
    {
        foreach (var (i, column) in TableColumn.Of(record.GetType()).Index())
            Follow(column.Field.GetValue(record), [.. column.Field.GetCustomAttributes<NamesAttribute>()], place.At(i, column.Field.Name));
        FollowByKind(record, place.At(0, TableColumn.Of(record.GetType())[0].Field.Name));
        foreach (string picture in _asked.Of(record))
            if (HasPicture?.Invoke(picture) == false) Report(place.At(0, TableColumn.Of(record.GetType())[0].Field.Name), NoPicture(picture));
    }

    void Follow(object? value, NamesAttribute[] names, Place place)
    {
        switch (value)
        {
            case null or "":
                break;
            case Item item:
                if (ItemMistake(item) is { } mistake) Report(place, mistake);
                break;
            case CardCollectionData cards:
                Follow(cards.id, KeysOf(typeof(ConfigCardData)), place);
                Follow(cards.gemId, KeysOf(typeof(ConfigCardModifierGem)), place);
                break;
            case WeightElement element when names.Length > 0:
                Follow(element.id, names, place);
                break;
            case IEnumerable list and not string:
                foreach (var element in list) Follow(element, names, place);
                break;
            case int or string or Int2:
                foreach (var name in names) FollowName(value, name, place);
                break;
            case Enum member:
                CheckMember(member, place);
                break;
            case float number when !float.IsFinite(number):
                Report(place, $"{number} cannot be counted with");
                break;
            default:
                // In a value with several parts, the parts have their own attributes. The parts of short records are private fields.
                var type = value.GetType();
                if (!type.Namespace!.StartsWith(nameof(Mythloom))) break;
                FollowByKind(value, place);
                foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                {
                    NamesAttribute[] own = [.. field.GetCustomAttributes<NamesAttribute>()];
                    Follow(field.GetValue(value), own.Length > 0 ? own : names, place);
                }
                break;
        }
    }

    /// <summary>A number in a list can be an undefined member of an enum. 0 is allowed, because an empty cell also gives 0.</summary>
    void CheckMember(Enum member, Place place)
    {
        var type = member.GetType();
        Members.Add(member);
        if (Enum.IsDefined(type, member) || type.IsDefined(typeof(FlagsAttribute)) || Convert.ToInt64(member) == 0) return;
        Report(place, $"there is no {type.Name} {member:D}");
    }

    /// <summary>Numbers whose meaning depends on another field. 0 refers to nothing.</summary>
    void FollowByKind(object value, Place place)
    {
        (object? keys, var table) = value switch
        {
            FixEventData forced => (forced.specialId, SpecialOf(forced.eventType)),
            StageInserted inserted => (inserted.SpeicalId, SpecialOf(inserted.StageEventType)),
            UnlockCondition { condition: UnlockConditionType.UnlockMap } unlock => (unlock.idTarget, typeof(ConfigMap)),
            ConfigConditionExecuterRecord { type: ExecuterConditionType.CheckPassiveStack } condition => (condition.idEffect, typeof(ConfigPassiveData)),
            ConfigConditionExecuterRecord { type: ExecuterConditionType.CheckBuffStack } condition => (condition.idEffect, typeof(ConfigBuffData)),
            ConfigTaskRecord { taskType: TaskType.DefectEnemyID } task => (task.listParams, typeof(ConfigMonsterData)),
            ConfigTaskRecord { taskType: TaskType.WinBattleWithCharacter } task => (task.listParams, typeof(ConfigCharacter)),
            _ => default((object?, Type?)),
        };
        if (table is not null) Follow(keys, KeysOf(table), place);
        if (value is FixEventData told)
        {
            foreach (string name in new[] { told.keyDialogue, told.endEventDialogue })
                if (name != "" && HasFixedDialogue?.Invoke(name) == false) Report(place, $"there is no dialogue FixedDialogue/{name}");
        }

        static Type? SpecialOf(StageEventType stageEvent) => stageEvent switch
        {
            StageEventType.Monster or StageEventType.EliteMonster or StageEventType.BossMonster => typeof(ConfigMonsterData),
            StageEventType.FixedBattle => typeof(ConfigFixedBattleEvent),
            _ => null,
        };
    }

    static NamesAttribute[] KeysOf(Type table) => [new RefersAttribute(table) { None = [0] }];

    void FollowName(object value, NamesAttribute name, Place place)
    {
        if (value is Int2 pair && name.Part != PairPart.Both) value = name.Part == PairPart.First ? pair.x : pair.y;
        if (value is int number && name.None.Contains(number)) return;
        if (value is int signed && name is RefersAttribute { CanBeNegated: true }) value = Math.Abs(signed);
        string? missing = name switch
        {
            RefersAttribute refers => refers.Tables.Any(table => HasKey(table, value)) ? null
                : $"{string.Join(" or ", refers.Tables.Select(table => table.Name))} has no {value}",
            TextKeyAttribute text => HasText?.Invoke(text.Table, string.Format(text.Pattern, value)) ?? true ? null
                : $"there is no text \"{string.Format(text.Pattern, value)}\" in {text.Table}",
            MembersOfAttribute members => Enum.IsDefined(members.Members, value) ? null : $"there is no {members.Members.Name} {value}",
            QuestTextAttribute => (int)value < LocalizeConfig.TASK_LOCALIZE_KEY.Length ? null : $"there is no quest text {value}",
            PictureAttribute picture => HasPicture?.Invoke(string.Format(picture.Pattern, value)) ?? true ? null
                : NoPicture(string.Format(picture.Pattern, value)),
            SoundAttribute sound => HasSound?.Invoke(string.Format(sound.Pattern, value)) ?? true ? null
                : $"there is no sound \"{string.Format(sound.Pattern, value)}\"",
            _ => null,
        };
        if (missing is not null) Report(place, missing);
        else if (name is RefersAttribute reference) _named.UnionWith(reference.Tables.Select(table => (table, value)));
    }

    /// <summary>The author writes the last part of the path: a line in content/pictures, or the file of a figure.</summary>
    static string NoPicture(string path)
    {
        const string Figure = "_SkeletonData";
        string name = Path.GetFileName(path).Replace(".png", "");
        return name.EndsWith(Figure) ? $"there is no figures/{name[..^Figure.Length]}.json" : $"there is no \"{name}\" in content/pictures{FolderOf(path)}";
    }

    /// <summary>A name can stand in several folders, each with its own kind of picture.</summary>
    static string FolderOf(string path)
    {
        string folder = Path.GetDirectoryName(path)?.Replace('\\', '/') ?? "";
        return folder == "" ? "" : $", below the line \"folder {folder}\"";
    }

    string? ItemMistake(Item item)
    {
        if (item.id == 0) return null;
        var table = item.itemType switch
        {
            ItemType.Hero or ItemType.Shard => typeof(ConfigCharacter),
            ItemType.ClassShard or ItemType.ClassCurrency => typeof(ConfigInitCardDeck),
            ItemType.ConsumableItem => typeof(ConfigConsumableItem),
            ItemType.AutoModeItem => typeof(ConfigAutomodeItem),
            ItemType.CharacterSkin => typeof(ConfigCharacterSkin),
            ItemType.CardPackCurrency => typeof(ConfigCardPackData),
            ItemType.HeroShardSummon or ItemType.ClassShardSummon or ItemType.ClassCurrencySummon => typeof(ConfigRandomCurrencyPool),
            ItemType.DungeonKey => typeof(ConfigDungeonKey),
            _ => null,
        };
        if (table is not null) return HasKey(table, item.id) ? null : $"there is no {item.itemType} {item.id}";
        return item.itemType switch
        {
            ItemType.Currency => Enum.IsDefined((CurrencyType)item.id) ? null : $"there is no currency {item.id}",
            ItemType.CardCollection => HasKey(typeof(ConfigCardData), item.id / 100) ? null : $"there is no card {item.id / 100}",
            _ => Enum.IsDefined(item.itemType) ? null : $"there is no kind of item {(int)item.itemType}",
        };
    }

    /// <summary>Whether any table of a class has a key. A single number can also be a card without a variant.</summary>
    bool HasKey(Type tableType, object key)
    {
        if (!_keys.TryGetValue(tableType, out var keys))
        {
            var alike = tables.Where(table => table.GetType() == tableType);
            _keys[tableType] = keys = [.. alike.SelectMany(table => table.Rows.Select(row => KeyOf(table, row.Record)))];
        }
        return keys.Contains(key) || key is int number && keys.Contains(new Int2(number, 0));
    }

    void Report(Place place, string mistake) => _mistakes.Add($"{place}: {mistake}");

    static Type? RecordType(TableAsset table) =>
        table.GetType().BaseType!.GetGenericTypeDefinition() == typeof(KeyedTable<>) ? table.GetType().BaseType!.GenericTypeArguments[0] : null;

    static object KeyOf(TableAsset table, object record) => record.GetType().GetField((string)((dynamic)table).KeyCompare)!.GetValue(record)!;

    /// <summary>The position of a value. Tables of settings have one line per column.</summary>
    readonly record struct Place(string Table, int Line, int Column = 0, string Field = "")
    {
        public Place At(int column, string field) => Line > 0 ? this with { Column = column + 1, Field = field } : new(Table, column + 1, 2, field);

        public override string ToString() => $"{Table}, line {Line}, column {Column} ({Field})";
    }
}
