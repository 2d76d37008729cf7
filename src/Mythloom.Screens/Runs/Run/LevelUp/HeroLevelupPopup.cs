using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>Shows the hero's new level and reveals the changes of six stats one by one. It can be closed by a click once three of them are visible.</summary>
public sealed class HeroLevelupPopup : Node
{
    const int Rows = 3;

    static readonly StatType[] Stats =
        [StatType.MaxHP, StatType.AmplifyHealing, StatType.AmplifyBlock, StatType.PhysicalPower, StatType.MagicalPower, StatType.ElementalPower];

    readonly Panel _panel = new("") { Size = new(820, 330), Blocks = false };
    readonly HeroLevelUpStatElement[] _elements;
    int count;

    public HeroLevelupPopup()
    {
        (Fill, On) = (true, false);
        Add(new PopupShade { Clicked = OnClick }, _panel);
        _elements = [.. Stats.Select((_, i) => _panel.Add(new HeroLevelUpStatElement(OnFinishReveal) { Place = new(i < Rows ? -190 : 190, 0) }))];
    }

    public void OnShow(IReadOnlyDictionary<string, float> oldData, IReadOnlyDictionary<string, float> newData, int level)
    {
        _panel.Title = Texts.General("level_short", level);
        On = true;
        count = Rows;
        foreach (var (i, stat) in Stats.Index())
            _elements[i].Show(stat, oldData.GetValueOrDefault(StringUtility.ToKey(stat)), newData.GetValueOrDefault(StringUtility.ToKey(stat)), i % Rows);
    }

    public void OnClick()
    {
        if (count <= 0) On = false;
    }

    void OnFinishReveal() => count--;
}
