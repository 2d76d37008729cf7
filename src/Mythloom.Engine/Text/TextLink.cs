namespace Mythloom.Engine;

/// <summary>A stretch of text that names something. <paramref name="End"/> is the first letter after it.</summary>
public readonly record struct TextLink(string Id, string Text, int Start, int End);
