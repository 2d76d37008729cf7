using Mythloom.Game.Config;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Battle;

/// <summary>The hero's earth essence: a stone for each up to eight, then a number. What is more than the hero can hold flickers.</summary>
public sealed class UnitEarthEsscenceContainer : Node
{
    const int MAX_STACK = 8;

    const float Step = 30;

    readonly UnitEarthEsscenceeElement[] bullets = new UnitEarthEsscenceeElement[MAX_STACK];
    readonly Label _more;
    int _max, _current;

    public UnitEarthEsscenceContainer()
    {
        (Size, Blocks, On) = (new(MAX_STACK / 2 * Step, 2 * Step), false, false);
        for (int i = 0; i < MAX_STACK; i++)
            bullets[i] = Add(new UnitEarthEsscenceeElement { Anchor = Anchor.BottomLeft, Place = new(i % 4 * Step, i / 4 * Step) });
        Add(_more = new Label(Theme.Type.Number(26)) { Anchor = Anchor.BottomRight, Pivot = Anchor.Left, Place = new(8, Step), Wraps = false });
    }

    public void Init(int current, int max)
    {
        (_current, _max) = (current, max);
        Refresh();
    }

    public void SetMax(int max) => Init(_current, max);

    public void SetCurrent(int current)
    {
        On = true;
        Init(current, _max);
    }

    void Refresh()
    {
        for (int i = 0; i < MAX_STACK; i++) bullets[i].Show(isShown: i < Math.Max(_max, _current), isFilled: i < _current, isOverCharged: i >= _max);
        _more.Text = _current > MAX_STACK ? $"+{_current - MAX_STACK}" : "";
    }

    protected override void OnFixedStep()
    {
        foreach (var stone in bullets) stone.Flicker(UIGameConfig.earthEssenceFlickeringValue);
    }
}
