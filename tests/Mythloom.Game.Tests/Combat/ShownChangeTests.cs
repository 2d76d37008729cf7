/*
 * Checks by reflection that what a rule puts into a change comes out again in the same order. For
 * every kind of the enum, the maker of the same name is called with arguments from Example, and
 * the result goes to the reader of that name, if there is one. Values flattens both sides before
 * they are compared. A new kind therefore needs a maker named like it, or the lookup throws.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Mythloom.Game.Combat;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Combat;

/// <summary>What rules tell the screen about the hand and the units.</summary>
public class ShownChangeTests
{
    /// <summary>
    /// Kinds that need no maker. Enum equality also compares the type, so a hand kind with the same
    /// number is not left out.
    /// </summary>
    static readonly HashSet<Enum> Unused = [ExecutingJobType.None, ExecutingJobType.Dead];

    int _number;

    [Theory]
    [InlineData(typeof(HandChange), typeof(HandLogData), typeof(HandExecutingJobType))]
    [InlineData(typeof(UnitChange), typeof(ExecutingLogData.Log), typeof(ExecutingJobType))]
    public void Each_kind_is_read_as_a_rule_gave_it(Type changes, Type log, Type kinds)
    {
        var methods = changes.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly);
        var makers = methods.Where(method => method.ReturnType == log).ToDictionary(method => method.Name);
        // What does not return the log type counts as a reader. Names are keys, so two overloads
        // among the makers, or among the readers, would throw.
        var readers = methods.Except(makers.Values).ToDictionary(method => method.Name);
        foreach (Enum kind in Enum.GetValues(kinds).Cast<Enum>().Where(kind => !Unused.Contains(kind)))
        {
            var maker = makers[$"{kind}"];
            object?[] given = [.. maker.GetParameters().Select(parameter => Example(parameter.ParameterType))];
            object change = maker.Invoke(null, given)!;
            Assert.Equal(kind, log.GetField("type")!.GetValue(change));
            if (!readers.TryGetValue($"{kind}", out var reader)) continue;
            var read = Values(reader.Invoke(null, [change])).ToList();
            // The display need not read everything.
            Assert.Equal(read, given.Where(argument => argument is not IUnit).SelectMany(Values).Take(read.Count));
        }
    }

    /// <summary>No two numbers are equal.</summary>
    object? Example(Type type)
    {
        if (type == typeof(int)) return ++_number;
        if (type == typeof(float)) return (float)++_number;
        if (type == typeof(bool)) return true;
        if (type == typeof(string)) return $"{++_number}";
        if (type == typeof(Vector2)) return new Vector2(++_number);
        if (type == typeof(Int2)) return new Int2(++_number, 0);
        if (type.IsEnum) return Enum.ToObject(type, 1);
        if (type == typeof(Action)) return null;
        if (type == typeof(int[])) return new[] { ++_number };
        if (type == typeof(IUnit)) return New<PlayerUnit>();
        if (type == typeof(IEffect)) return New<PassiveBehavior>();
        if (type == typeof(ICardContainer)) return new UnseenCard(New<CardBehaviorData>(), ++_number);
        if (type.IsAssignableTo(typeof(ITuple))) return Activator.CreateInstance(type, [.. type.GetGenericArguments().Select(Example)]);
        // Other classes are made without running a constructor, so their fields hold defaults.
        // They serve just to be recognised again.
        if (!type.IsAssignableTo(typeof(IList))) return RuntimeHelpers.GetUninitializedObject(type);
        // One element is enough to show that the list was passed on. An array other than int[]
        // would fail here, as it has no parameterless constructor.
        var list = (IList)Activator.CreateInstance(type)!;
        list.Add(Example(type.GetGenericArguments()[0]));
        return list;
    }

    static T New<T>() => (T)RuntimeHelpers.GetUninitializedObject(typeof(T));

    /// <summary>
    /// Nested tuples and lists become one flat row, so (1, [2, 3]) equals 1, 2, 3 however a reader
    /// groups them. Strings stay whole, though they are sequences too, and null counts as one
    /// value.
    /// </summary>
    static IEnumerable<object?> Values(object? value) => value switch
    {
        ITuple tuple => Enumerable.Range(0, tuple.Length).SelectMany(i => Values(tuple[i])),
        IEnumerable list and not string => list.Cast<object?>().SelectMany(Values),
        _ => [value],
    };
}
