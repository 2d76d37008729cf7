namespace Mythloom.Game.Collection;

/// <summary>Whether a hero can start a run with the equipped deck, or the first reason why not.</summary>
public enum DeckReadiness { Ready, Unusable, ClassLocked, ClassesDiffer }
