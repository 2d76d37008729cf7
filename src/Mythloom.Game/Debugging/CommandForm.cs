using System.Reflection;

namespace Mythloom.Game.Debugging;

/// <summary>One way to call a command: a method, or reading or setting a field or property.</summary>
sealed class CommandForm(CommandForm.Parameter[] parameters, Func<object?[], object?> call)
{
    public Parameter[] Parameters => parameters;

    public static CommandForm[] Of(MemberInfo member) => member switch
    {
        MethodInfo method =>
        [
            new([.. method.GetParameters().Select(Parameter.Of)], arguments =>
                method.Invoke(method.IsStatic ? null : LiveInstance(method.DeclaringType!), BindingFlags.DoNotWrapExceptions, null, arguments, null)),
        ],
        FieldInfo field => OfValue(field.FieldType, () => field.GetValue(null), value => field.SetValue(null, value)),
        PropertyInfo property => OfValue(property.PropertyType, () => property.GetValue(null), value => property.SetValue(null, value)),
        _ => [],
    };

    public bool Takes(int count) => count <= parameters.Length && parameters.Skip(count).All(parameter => parameter.IsOptional);

    /// <summary>Reads all arguments before the call, so that a wrong one changes nothing.</summary>
    public object? Invoke(string[] words) =>
        call([.. parameters.Select((parameter, i) => i < words.Length ? CommandArguments.Read(words[i], parameter.Type) : parameter.Default)]);

    static CommandForm[] OfValue(Type type, Func<object?> get, Action<object?> set) =>
    [
        new([], _ => get()),
        new([new("value", type, false, null)], arguments =>
        {
            set(arguments[0]);
            return get();
        }),
    ];

    /// <summary>The class's static "instance", otherwise the first node of the class in the tree.</summary>
    static object LiveInstance(Type type)
    {
        object? own = type.GetProperty("instance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)?.GetValue(null);
        if (own is Node { Alive: false }) own = null;
        return own ?? Find(Stage.Root) ?? throw new InvalidOperationException($"There is no {type.Name} now.");

        Node? Find(Node node) => type.IsInstanceOfType(node) ? node : node.Children.Select(Find).FirstOrDefault(found => found is not null);
    }

    public sealed record Parameter(string Name, Type Type, bool IsOptional, object? Default)
    {
        public static Parameter Of(ParameterInfo info) => info.IsDefined(typeof(ParamArrayAttribute))
            ? new(info.Name!, info.ParameterType, true, Array.CreateInstanceFromArrayType(info.ParameterType, 0))
            : new(info.Name!, info.ParameterType, info.HasDefaultValue, info.HasDefaultValue ? info.DefaultValue : null);

        public override string ToString() => IsOptional ? $"[{Name}]" : $"<{Name}>";
    }
}
