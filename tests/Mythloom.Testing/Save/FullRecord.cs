using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Newtonsoft.Json;

namespace Mythloom.Tests.Save;

/// <summary>Creates records in which every field has a value of its own, and finds the differences between two of them.</summary>
static class FullRecord
{
    const BindingFlags AllFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static int _number;

    /// <summary>All types that can occur in a save.</summary>
    public static IEnumerable<Type> AllTypes => typeof(PlayerData).Assembly.GetTypes()
        .Where(type => type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(SaveRecord<>));

    public static object Of(Type type) => Fill(type, null);

    /// <summary>"Record.field" for each field whose value is lost, and in <paramref name="shared"/> for each that both hold in common.</summary>
    public static SortedSet<string> Differences(object source, object copy, SortedSet<string> shared)
    {
        SortedSet<string> lost = [];
        Compare(source, copy, source.GetType().Name, lost, shared);
        return lost;
    }

    static object Fill(Type type, FieldInfo? field)
    {
        _number++;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(int)) return _number;
        if (type == typeof(float)) return _number + 0.5f;
        if (type == typeof(double)) return _number + 0.25;
        if (type == typeof(bool)) return true;
        if (type == typeof(string)) return $"text {_number}";
        if (type == typeof(DateTime)) return new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc).AddMilliseconds(_number);
        if (type == typeof(object)) return Fill(typeof(CardInHandData), field);
        if (type == typeof(Item)) return new Item(KindOf(field), _number, _number);
        if (type == typeof(CounterTable))
        {
            CounterTable counters = new();
            counters.Add(CounterType.Combat, UnitCounterType.EnergyAdded, _number, _number + 0.5f);
            counters.Add(CounterType.Turn, UnitCounterType.PassiveGain, -1, _number);
            return counters;
        }
        if (type.IsEnum) return Enum.GetValues(type).Cast<object>().Last();
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, 2);
            for (int i = 0; i < 2; i++) array.SetValue(Fill(type.GetElementType()!, field), i);
            return array;
        }
        object filled = type.IsValueType ? RuntimeHelpers.GetUninitializedObject(type) : Activator.CreateInstance(type)!;
        if (filled is IDictionary dictionary)
        {
            dictionary.Add(Fill(type.GenericTypeArguments[0], field), Fill(type.GenericTypeArguments[1], field));
            return filled;
        }
        if (filled is IList list)
        {
            for (int i = 0; i < 2; i++) list.Add(Fill(type.GenericTypeArguments[0], field));
            return filled;
        }
        foreach (var own in type.GetFields(AllFields)) own.SetValue(filled, Fill(own.FieldType, own));

        // Quests in a stack have a single task without a time limit; nothing else of them is saved.
        if (filled is EventGodQuestStackData stack)
            foreach (var quest in stack.questDatas) quest!.taskData = [new(quest.taskData[0].id, quest.taskData[0].value) { status = TaskStatus.Failed }];
        return filled;
    }

    static ItemType KindOf(FieldInfo? field) => field?.GetCustomAttribute<JsonPropertyAttribute>()?.ItemConverterType?.Name switch
    {
        nameof(ConsumableItemConverter) => ItemType.ConsumableItem,
        nameof(AutoModeItemConverter) => ItemType.AutoModeItem,
        nameof(QuarryToolItemConverter) => ItemType.QuarryEvent,
        _ => ItemType.Hero,
    };

    static void Compare(object? source, object? copy, string place, SortedSet<string> lost, SortedSet<string> shared)
    {
        if (source is null || copy is null || source.GetType() != copy.GetType() || source is ICollection all && all.Count != ((ICollection)copy).Count)
        {
            if (source != copy) lost.Add(place);
        }
        else if (source is ValueType or string)
        {
            if (!source.Equals(copy)) lost.Add(place);
        }
        else if (ReferenceEquals(source, copy)) shared.Add(place);
        else if (source is CounterTable)
        {
            if (JsonConvert.SerializeObject(source) != JsonConvert.SerializeObject(copy)) lost.Add(place);
        }
        else if (source is IDictionary dictionary)
        {
            foreach (object key in dictionary.Keys) Compare(dictionary[key], ((IDictionary)copy)[key], place, lost, shared);
        }
        else if (source is IList list)
        {
            for (int i = 0; i < list.Count; i++) Compare(list[i], ((IList)copy)[i], place, lost, shared);
        }
        else
        {
            foreach (var field in source.GetType().GetFields(AllFields))
                Compare(field.GetValue(source), field.GetValue(copy), $"{source.GetType().Name}.{field.Name}", lost, shared);
        }
    }
}
