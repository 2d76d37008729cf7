using System.Numerics;

namespace Mythloom.Screens.Dialogue;

/// <summary>Up to three skills below each other. A click expands one of them.</summary>
sealed class SkillChoice : Node
{
    const int Rows = 3;

    /// <param name="chosen">Called with the index of the chosen skill.</param>
    public SkillChoice(Action<int> chosen)
    {
        Size = Vector2.Zero;
        Skills = [.. Enumerable.Range(0, Rows).Select(row => Add(new AdditionSkillElementUI(Open, () => chosen(row))))];
        Arrange(Rows);
    }

    public IReadOnlyList<AdditionSkillElementUI> Skills { get; }

    /// <summary>Centres the first skills.</summary>
    public void Arrange(int count)
    {
        foreach (var (row, skill) in Skills.Index()) skill.Place = new(0, PlaceOf(row, count));
    }

    /// <summary>Height of a row above the middle of so many.</summary>
    public static float PlaceOf(int row, int count) => ((count - 1) / 2f - row) * AdditionSkillElementUI.Step;

    void Open(AdditionSkillElementUI opened)
    {
        foreach (var skill in Skills) skill.isPreviewed = skill == opened;
    }
}
