using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Mythloom.Tests;

/// <summary>
/// Follows compiled code from where it starts to all types and methods that it can use. What is only found by its name, such as a constructor that reads a
/// table, counts as used with its type.
/// </summary>
sealed class ReachableCode(IReadOnlyCollection<Assembly> assemblies)
{
    public const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    static readonly Dictionary<short, OpCode> Operations =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(operation => operation.Value);

    readonly HashSet<MemberInfo> _reached = [];
    readonly Queue<MethodBase> _unread = [];

    /// <summary>What is used as soon as the method is: its overrides, or the method that it overrides.</summary>
    readonly Dictionary<MethodBase, List<MethodBase>> _relatives = [];

    public bool Reaches(MemberInfo member) => _reached.Contains(member);

    public void Follow(MemberInfo member)
    {
        Reach(member);
        while (_unread.TryDequeue(out var method)) Read(method);
    }

    void Reach(MemberInfo? member)
    {
        if (member is Type type) Reach(type);
        else if (member is MethodBase method) Reach(method);
        else if (member is FieldInfo field) Reach(field.DeclaringType, field.FieldType);
        else if (member is PropertyInfo property) Reach(property.GetAccessors(nonPublic: true));
        else if (member is EventInfo happening) Reach(happening.AddMethod, happening.RemoveMethod);
    }

    void Reach(params IEnumerable<MemberInfo?> members)
    {
        foreach (var member in members) Reach(member);
    }

    void Reach(MethodBase method)
    {
        Reach(method.DeclaringType);
        if (method.IsGenericMethod) Reach(method.GetGenericArguments());
        if (!IsOurs(method) || !_reached.Add(method = Definition(method))) return;
        _unread.Enqueue(method);
        if (_relatives.Remove(method, out var relatives)) Reach(relatives);
    }

    void Reach(Type? type)
    {
        while (type is { HasElementType: true }) type = type.GetElementType();
        if (type == null || type.IsGenericParameter) return;
        if (type is { IsGenericType: true, IsGenericTypeDefinition: false })
        {
            Reach(type.GetGenericArguments());
            type = type.GetGenericTypeDefinition();
        }
        if (!assemblies.Contains(type.Assembly) || !_reached.Add(type)) return;

        Reach(type.BaseType, type.DeclaringType, type.TypeInitializer);
        Reach(type.GetFields(Declared));
        ReachAttributes([type, .. type.GetMembers(Declared).Where(member => member is FieldInfo or PropertyInfo)]);
        Reach(type.GetMembers(Declared).Where(IsFoundByItsAttribute));
        // Generic code and the readers of files call the constructor without naming it.
        var constructors = type.GetConstructors(Declared)
            .Where(constructor => !constructor.IsStatic && !constructor.IsDefined(typeof(CompilerGeneratedAttribute))).ToArray();
        Reach(constructors.Length == 1 ? constructors : constructors.Where(constructor => constructor.GetParameters().Length == 0));

        if (type.IsInterface) return;
        foreach (var method in type.GetMethods(Declared).Where(method => method.IsVirtual)) Join(method.GetBaseDefinition(), method);
        foreach (var contract in type.GetInterfaces())
        {
            Reach(contract);
            var map = type.GetInterfaceMap(contract);
            foreach (var (asked, given) in map.InterfaceMethods.Zip(map.TargetMethods)) Join(asked, given);
        }
    }

    /// <summary>A method and its override are only used together. What a library asks for is always used.</summary>
    void Join(MethodInfo asked, MethodInfo? given)
    {
        if (given == null || !IsOurs(given)) return;
        if (!IsOurs(asked) || given.IsDefined(typeof(PreserveBaseOverridesAttribute)))
        {
            Reach(given);
            return;
        }
        Connect(Definition(asked), Definition(given));
        Connect(Definition(given), Definition(asked));
    }

    void Connect(MethodBase first, MethodBase second)
    {
        if (_reached.Contains(first)) Reach(second);
        else if (_relatives.TryGetValue(first, out var relatives)) relatives.Add(second);
        else _relatives[first] = [second];
    }

    void ReachAttributes(IEnumerable<MemberInfo> members)
    {
        foreach (var attribute in members.SelectMany(member => member.GetCustomAttributesData()))
        {
            Reach(attribute.Constructor);
            foreach (var argument in attribute.ConstructorArguments.Concat(attribute.NamedArguments.Select(named => named.TypedValue)))
            {
                if (argument.Value is Type type) Reach(type);
            }
        }
    }

    void Read(MethodBase method)
    {
        ReachAttributes([method]);
        Reach(method.GetParameters().Select(parameter => parameter.ParameterType));
        if (method is MethodInfo { ReturnType: var result }) Reach(result);
        // The text of a record names all its properties.
        if (method.Name == "PrintMembers" || method.GetMethodBody() is not { } body) return;
        Reach(body.LocalVariables.Select(local => local.LocalType));
        var typeArguments = method.DeclaringType!.GetGenericArguments();
        var methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : null;
        byte[] code = body.GetILAsByteArray()!;
        for (int at = 0; at < code.Length;)
        {
            var operation = Operations[code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at]];
            at += operation.Size;
            int Number() => BitConverter.ToInt32(code, at);
            switch (operation.OperandType)
            {
                case OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok:
                    Reach(method.Module.ResolveMember(Number(), typeArguments, methodArguments));
                    break;
                // Reflection looks for a method of the same type by its name.
                case OperandType.InlineString:
                    Reach(method.DeclaringType.GetMember(method.Module.ResolveString(Number()), MemberTypes.Method, Declared));
                    break;
            }
            at += operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * Number(),
                _ => 4,
            };
        }
    }

    static bool IsFoundByItsAttribute(MemberInfo member) =>
        member.IsDefined(typeof(JsonPropertyAttribute)) || member.IsDefined(typeof(JsonConstructorAttribute))
            || member.IsDefined(typeof(OnDeserializedAttribute));

    /// <summary>The methods of an array of our types have no code.</summary>
    bool IsOurs(MethodBase method) => assemblies.Contains(method.Module.Assembly) && method.DeclaringType is not { IsArray: true };

    /// <summary>The same object for all uses of a generic method or type.</summary>
    static MethodBase Definition(MethodBase method) => method.Module.ResolveMethod(method.MetadataToken)!;
}
