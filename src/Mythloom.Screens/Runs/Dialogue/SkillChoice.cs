using System.Numerics;

namespace Mythloom.Screens.Dialogue;

/// <summary>Three skills below each other, one of which is expanded.</summary>
sealed class SkillChoice : Node
{
    const int Rows = 3;

    /// <param name="chosen">Called with the index of the chosen skill.</param>
    public SkillChoice(Action<int> chosen)
    {
        Size = Vector2.Zero;
        Skills = [.. Enumerable.Range(0, Rows).Select(row =>
            Add(new AdditionSkillElementUI(Open, () => chosen(row)) { Place = new(0, (1 - row) * AdditionSkillElementUI.Step) }))];
    }

    public IReadOnlyList<AdditionSkillElementUI> Skills { get; }

    void Open(AdditionSkillElementUI opened)
    {
        foreach (var skill in Skills) skill.isPreviewed = skill == opened;
    }
}
