using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Mythloom.Tests;

/// <summary>Checks that code is marked with <see cref="UnusedByGameAttribute"/> exactly if the game does not use it.</summary>
public partial class UnusedCodeTests
{
    static readonly Assembly[] Game = [.. new[] { "Mythloom.Engine", "Mythloom.Game", "Mythloom.Screens" }.Select(Assembly.Load)];

    [Fact]
    public void What_the_game_does_not_use_is_marked()
    {
        var types = Game.SelectMany(assembly => assembly.GetTypes()).Where(type => !IsGenerated(type) && !type.IsEnum && !HoldsOnlyConstants(type)).ToArray();
        var members = types.SelectMany(type => (MemberInfo[])[type, .. type.GetMembers(ReachableCode.Declared).Where(IsWritten)]).ToArray();
        ReachableCode used = new(Game);
        foreach (var start in StartsOfTheGame(types)) used.Follow(start);
        List<string> wrong = [];

        var marked = members.Where(member => member.IsDefined(typeof(UnusedByGameAttribute), inherit: false)).ToArray();
        wrong.AddRange(marked.Where(IsUsed).Select(member => $"The game uses {Name(member)}. Remove the attribute UnusedByGame."));
        foreach (var member in marked) Keep(member);
        foreach (var member in members)
        {
            // Also leaves out what only a member before it uses.
            if (IsUsed(member)) continue;
            wrong.Add($"The game does not use {Name(member)}. Does a line that creates it lack, as in Register or StageEventController? "
                + "If not, delete it, or mark it with the attribute UnusedByGame if it has to stay.");
            Keep(member);
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));

        bool IsUsed(MemberInfo member) => member switch
        {
            PropertyInfo property => property.GetAccessors(nonPublic: true).Any(used.Reaches),
            EventInfo happening => used.Reaches(happening.AddMethod!) || used.Reaches(happening.RemoveMethod!),
            _ => used.Reaches(member),
        };

        void Keep(MemberInfo member)
        {
            used.Follow(member);
            if (member is Type type) Array.ForEach(type.GetMembers(ReachableCode.Declared), Keep);
        }
    }

    /// <summary>What <c>Program.cs</c> and its neighbours name, and what the console and the runtime find by an attribute.</summary>
    static IEnumerable<MemberInfo> StartsOfTheGame(Type[] types)
    {
        string program = string.Concat(Directory.GetFiles(Path.Combine(Here(), "../../../src/Mythloom"), "*.cs").Select(File.ReadAllText));
        var named = Word().Matches(program).Select(word => word.Value).ToHashSet();
        var all = types.Where(type => named.Contains(type.Name))
            .SelectMany(type => type.GetMembers().Where(member => named.Contains(member.Name)).Append(type));
        return all.Concat(types.SelectMany(type => type.GetMembers(ReachableCode.Declared))
            .Where(member => member.IsDefined(typeof(CommandAttribute)) || member.IsDefined(typeof(ModuleInitializerAttribute))));
    }

    /// <summary>Leaves out what others decide about, such as the overridden method, the parameters of a record, or == of its opposite.</summary>
    static bool IsWritten(MemberInfo member) => !IsGenerated(member) && !member.DeclaringType!.IsAssignableTo(typeof(Delegate)) && member switch
    {
        MethodInfo method => method.GetBaseDefinition() == method && !IsAccessor(method) && method.Name is not ("op_Equality" or "op_Inequality"),
        PropertyInfo property => property.GetAccessors(nonPublic: true).All(accessor => accessor.GetBaseDefinition() == accessor) && !IsOfRecord(property),
        ConstructorInfo constructor => !constructor.IsStatic,
        _ => member is EventInfo,
    };

    static bool IsAccessor(MethodInfo method) => method.IsSpecialName && !method.Name.StartsWith("op_");

    static bool IsOfRecord(PropertyInfo property) =>
        property.DeclaringType!.GetMethod("PrintMembers", ReachableCode.Declared) != null &&
        property.DeclaringType.GetConstructors(ReachableCode.Declared).Any(made => made.GetParameters().Any(parameter => parameter.Name == property.Name));

    static bool IsGenerated(MemberInfo member) =>
        member.Name.Contains('<') || member.IsDefined(typeof(CompilerGeneratedAttribute)) || member.DeclaringType is { } owner && IsGenerated(owner);

    /// <summary>Constants leave no trace in the code that uses them.</summary>
    static bool HoldsOnlyConstants(Type type) =>
        type.GetMembers(ReachableCode.Declared) is { Length: > 0 } members && members.All(member => member is FieldInfo { IsLiteral: true } or Type);

    static string Name(MemberInfo member) => member is Type type ? type.FullName! : $"{member.DeclaringType}.{member.Name}";

    static string Here([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"\b[A-Z]\w*")]
    private static partial Regex Word();
}
