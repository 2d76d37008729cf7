using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Expeditions;

/// <summary>A difficulty with the price of an expedition and the portraits of its heroes.</summary>
public sealed class AutoModeDiffSelectionElement : Node
{
    const int Columns = 4;

    const float HeadHeight = 84, Step = 106;

    readonly EndlessDifficultyIcon iconDiff = new(62) { Anchor = Anchor.TopLeft, Place = new(Space.Small, -Space.Hair) };
    readonly Label txtDiffName = new(Theme.Type.Label)
    {
        Anchor = Anchor.TopLeft, Place = new(82, -2), Size = new(330, 38), Wraps = false, Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 26),
    };
    readonly Label txtTimeToComplete = new(Theme.Type.Note with { Size = 20 })
    {
        Anchor = Anchor.TopLeft, Place = new(82, -40), Size = new(246, 30), Wraps = false, Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 20),
    };
    readonly CostCurrencyUI _cost = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Right, Place = new(-Space.Small, -54) };
    readonly List<AutoModeHeroSelectionElement> _heads = [];
    readonly Action<int, int> _send;

    public AutoModeDiffSelectionElement(Action<int, int> send)
    {
        (_send, Width) = (send, Columns * Step);
        Add(iconDiff, txtDiffName, txtTimeToComplete, _cost);
    }

    public void Setup(int diff, int[] heroes)
    {
        var record = AutoModeDataAPI.DifficultyOf(diff);
        iconDiff.Setup(record);
        txtDiffName.Text = Gates.NameOf(record);
        string duration = Texts.Follow(static () =>
            TimerUtility.FloatToTimeRequired((float)AutoModeDataAPI.Duration.TotalSeconds, displayHours: true, displaySeconds: false));
        txtTimeToComplete.Text = Texts.Compose($"{duration} · {Texts.General("expedition_chance", AutoModeDataAPI.GetSuccessRate(diff))}");
        _cost.Init(Item.Currency(CurrencyType.Energy, record.staminaRequired), InventoryAddess.General);
        Height = HeadHeight + (heroes.Length + Columns - 1) / Columns * Step;
        foreach (var (i, head) in _heads.Use(heroes.Length, () => Add(new AutoModeHeroSelectionElement { Anchor = Anchor.TopLeft, Pivot = Anchor.Centre })))
        {
            head.Place = new((i % Columns + .5f) * Step, -HeadHeight - (i / Columns + .5f) * Step);
            head.Neighbours = (Columns - 1 - i % Columns) * Step;
            head.Init(heroes[i], AutoModeDataAPI.Data.runs.Find(run => run.idCharacter == heroes[i])?.state ?? AutoRunState.NONE);
            head.Clicked = () => _send(heroes[i], diff);
        }
    }
}
