namespace Mythloom.Tests.Balance;

/// <summary>Which of the offered cards a simulated player takes.</summary>
public enum CardHabit
{
    /// <summary>Those that look strong, by <see cref="CardTaste"/>.</summary>
    Strong,

    /// <summary>Those that suit the starting deck, by <see cref="DeckTaste"/>.</summary>
    Suited,

    /// <summary>The first of each offer.</summary>
    Any,

    /// <summary>The starting deck stays as it is.</summary>
    None,
}
