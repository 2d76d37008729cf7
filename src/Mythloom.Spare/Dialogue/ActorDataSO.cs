namespace Mythloom.Spare;

/// <summary>A speaker's name, as a <see cref="DialogueLineChannel"/> carries it.</summary>
public sealed record ActorDataSO(string ActorName);
