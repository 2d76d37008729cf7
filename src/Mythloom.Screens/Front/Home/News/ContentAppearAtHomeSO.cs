namespace Mythloom.Screens.Home;

/// <summary><see cref="Manual"/> is cleared by the daily reset like <see cref="Daily"/>.</summary>
public enum ContentAppearTimeType { Daily = 0, OneTime = 1, Manual = 2 }

/// <summary>One entry of the content queue of home.</summary>
/// <param name="KeyUnique">Names its flag on the device.</param>
/// <param name="Piority">The highest comes first.</param>
/// <param name="IsPass">Whether it is due; asked at every run of the queue, also when it was shown already.</param>
/// <param name="Show">Opens a popup, after which the queue goes on, or a view, which ends it.</param>
public sealed record ContentAppearAtHomeSO(string KeyUnique, ContentAppearTimeType TypeAppear, float Piority, Func<bool> IsPass, Action Show);
