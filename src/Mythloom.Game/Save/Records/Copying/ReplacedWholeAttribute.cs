namespace Mythloom.Game.Save;

/// <summary>
/// Marks a list that is only ever replaced by another, with new elements, and never changed. The temporary copy of the save and the main one may share it, so
/// that checkpoints need not copy it.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class ReplacedWholeAttribute : Attribute;
