namespace Mythloom.Game.Config;

/// <summary>A class that reads its own text form in its constructor.</summary>
public class JsonConverterStringToClass<T> : CellConverter
{
    protected override object? Read(string text, Type type, Action<string> report) => Activator.CreateInstance(typeof(T), text);
}

[UnusedByGame]
public class JsonConvertByString<T> : JsonConverterStringToClass<T>;
