namespace Mythloom.Screens.Home;

/// <summary><see cref="Manual"/> is reset daily like <see cref="Daily"/>.</summary>
public enum ContentAppearTimeType { Daily = 0, OneTime = 1, Manual = 2 }

/// <summary>An entry of the content queue.</summary>
/// <param name="KeyUnique">Key of its flag on the device.</param>
/// <param name="Piority">Entries with a higher value come first.</param>
/// <param name="IsPass">Whether it is due. Called in each run of the queue, even if it was already shown.</param>
/// <param name="Show">Opens a popup, after which the queue continues, or a view, which ends the queue.</param>
public sealed record ContentAppearAtHomeSO(string KeyUnique, ContentAppearTimeType TypeAppear, float Piority, Func<bool> IsPass, Action Show);
