using System.Collections;
using System.Runtime.CompilerServices;
using Xunit.Sdk;

namespace Mythloom.Tests;

/// <summary>
/// The assertions of xunit, but a failed comparison of tuples names the values that differ, and what should be empty is named whole. "Assert" means this class
/// in every test, because a name is looked up in the test's own namespace first.
/// </summary>
public class Assert : Xunit.Assert
{
    public static void Equal<T1, T2>((T1, T2) expected, (T1, T2) actual, [CallerArgumentExpression(nameof(actual))] string source = "") =>
        Compare(expected, actual, source);

    public static void Equal<T1, T2, T3>((T1, T2, T3) expected, (T1, T2, T3) actual, [CallerArgumentExpression(nameof(actual))] string source = "") =>
        Compare(expected, actual, source);

    public static void Equal<T1, T2, T3, T4>(
        (T1, T2, T3, T4) expected, (T1, T2, T3, T4) actual, [CallerArgumentExpression(nameof(actual))] string source = "") =>
        Compare(expected, actual, source);

    /// <summary>Xunit cuts what it found after fifty letters. A logged error names its cause behind them.</summary>
    public static new void Empty(IEnumerable collection)
    {
        object?[] found = [.. collection.Cast<object?>()];
        if (found.Length > 0) throw new XunitException($"There should be nothing, but there is:\n{collection as string ?? string.Join('\n', found)}");
    }

    /// <summary>Whether the tuples are equal is left to xunit.</summary>
    static void Compare<T>(T expected, T actual, string source) where T : ITuple
    {
        try
        {
            Xunit.Assert.Equal(expected, actual);
        }
        catch (EqualException)
        {
            var names = Expressions(source);
            string[] differences =
            [
                .. from i in Enumerable.Range(0, actual.Length)
                let difference = Difference(expected[i], actual[i])
                where difference is not null
                select $"{(names.Count == actual.Length ? names[i] : $"value {i + 1} of {source}")}: {difference}",
            ];
            if (differences.Length == 0) throw;
            throw new XunitException(string.Join("\n", differences));
        }
    }

    /// <summary>What xunit says of two single values; null if they are equal.</summary>
    static string? Difference(object? expected, object? actual)
    {
        try
        {
            if (expected is string or null && actual is string or null) Xunit.Assert.Equal(expected as string, actual as string);
            else Xunit.Assert.Equal(expected, actual);
            return null;
        }
        catch (XunitException difference)
        {
            return difference.Message.Replace("Assert.Equal() Failure: ", "");
        }
    }

    /// <summary>The expressions of a tuple that is written out.</summary>
    static List<string> Expressions(string tuple)
    {
        List<string> parts = [];
        if (!tuple.StartsWith('(') || !tuple.EndsWith(')')) return parts;
        int start = 1, depth = 0;
        bool isQuoted = false;
        for (int i = 1; i < tuple.Length; i++)
        {
            char sign = tuple[i];
            // Behind a space, "<" and ">" compare; elsewhere they enclose types, except in "=>".
            bool isAngle = tuple[i - 1] is not (' ' or '=');
            if (sign == '"') isQuoted = !isQuoted;
            if (isQuoted) continue;
            if (depth == 0 && (sign == ',' || i == tuple.Length - 1))
            {
                parts.Add(tuple[start..i].Trim());
                start = i + 1;
            }
            else if (sign is '(' or '[' or '{' || sign == '<' && isAngle) depth++;
            else if (sign is ')' or ']' or '}' || sign == '>' && isAngle) depth--;
        }
        return parts;
    }
}
