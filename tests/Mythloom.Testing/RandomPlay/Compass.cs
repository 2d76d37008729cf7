using Mythloom.Screens.Widgets;

namespace Mythloom.Tests.RandomPlay;

/// <summary>Chooses what to press. Prefers controls that were rarely pressed, and those that lead to rarely visited screens.</summary>
public sealed class Compass(SeededRandom random)
{
    /// <summary>The share of a screen's weight that is passed to the control leading there.</summary>
    const double Discount = .6;

    readonly Dictionary<(string Screen, string Kind), (int Presses, string LeadsTo)> _controls = [];
    readonly Dictionary<string, double> _appeal = [];
    (string Screen, string Kind)? _pressed;

    public Node Choose(string screen, List<Node> targets)
    {
        // Controls of the same kind, such as the cells of a list, count as one.
        var kinds = targets.GroupBy(KindOf).Select(kind => (Nodes: kind.ToList(), kind.Key, Weight: WeightOf(screen, kind.Key))).ToList();
        _appeal[screen] = kinds.Max(static kind => kind.Weight);
        double left = kinds.Sum(static kind => kind.Weight) * random.Next(10_000) / 10_000;
        var chosen = kinds.Find(kind => (left -= kind.Weight) < 0);
        _pressed = (screen, chosen.Key);
        return chosen.Nodes[random.Next(chosen.Nodes.Count)];
    }

    /// <summary>Stores to which screen the last pressed control has led.</summary>
    public void Arrive(string screen)
    {
        if (_pressed is { } control) _controls[control] = (_controls.GetValueOrDefault(control).Presses + 1, screen);
        _pressed = null;
    }

    /// <summary>Buttons without a name are identified by their caption.</summary>
    static string KindOf(Node node) => string.Concat((node is TextButton button ? node.Name + button.Caption.Text : node.Name).Where(char.IsLetter));

    double WeightOf(string screen, string kind)
    {
        if (!_controls.TryGetValue((screen, kind), out var known)) return 1;
        return Math.Max(1.0 / (2 + 2 * known.Presses), known.LeadsTo == screen ? 0 : Discount * _appeal.GetValueOrDefault(known.LeadsTo));
    }
}
