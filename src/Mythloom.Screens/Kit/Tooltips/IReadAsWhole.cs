namespace Mythloom.Screens.Tooltips;

/// <summary>
/// A drawing that tells as much as a text, such as the road with its stages, or a list to compare with. Notices and explanations keep off all of it.
/// </summary>
public interface IReadAsWhole;
