using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Screens.Battle;

/// <summary>The hero's earth essence: a socket for each up to eight, then only numbers. Essence above the maximum flickers.</summary>
public sealed class UnitEarthEsscenceContainer : Node
{
    const int MAX_STACK = 8, PerRow = 4;

    const float Step = 38;

    readonly UnitEarthEsscenceeElement[] bullets = new UnitEarthEsscenceeElement[MAX_STACK];
    readonly Counter filledNormalStackWithCounter = new("Filled", isFilled: true, isOverCharged: false);
    readonly Counter normalStackWithCounter = new("Empty", isFilled: false, isOverCharged: false);
    readonly Counter overChargeStackWithCounter = new("Overcharge", isFilled: true, isOverCharged: true);
    int _max, _current;

    public UnitEarthEsscenceContainer()
    {
        Size = new(PerRow * Step, 2 * Step);
        On = false;
        for (int i = 0; i < MAX_STACK; i++)
            bullets[i] = Add(new UnitEarthEsscenceeElement { Anchor = Anchor.BottomLeft, Place = new(i % PerRow * Step, i / PerRow * Step) });
        Add(new Column { Anchor = Anchor.TopLeft, Pivot = Anchor.BottomLeft, Align = Anchor.Left, Spacing = Space.Hair }
            .With(overChargeStackWithCounter, normalStackWithCounter, filledNormalStackWithCounter));
        Add(new LinkKeywordTooltipTrigger { anchor = Anchor.BottomLeft }).InitData(TooltipData.Keyword("earth_essence"));
    }

    public void Init(int current, int max)
    {
        (_current, _max) = (current, max);
        for (int i = 0; i < MAX_STACK; i++) bullets[i].Show(isShown: i < Math.Max(_max, _current), isFilled: i < _current, isOverCharged: i >= _max);
        SetStackPass();
    }

    public void SetMax(int max) => Init(_current, max);

    public void SetCurrent(int current) => Init(current, _max);

    protected override void OnFixedStep()
    {
        foreach (var stone in bullets) stone.Flicker(UIGameConfig.earthEssenceFlickeringValue);
        overChargeStackWithCounter.Socket.Flicker(UIGameConfig.earthEssenceFlickeringValue);
    }

    void SetStackPass()
    {
        filledNormalStackWithCounter.Show(Math.Min(_current, _max) - MAX_STACK);
        normalStackWithCounter.Show(_max - Math.Max(_current, MAX_STACK));
        overChargeStackWithCounter.Show(_current - Math.Max(_max, MAX_STACK));
    }

    /// <summary>Replaces the sockets of one kind when there are more than eight.</summary>
    sealed class Counter : Row
    {
        readonly Label _number = new(Theme.Type.Number(26)) { Wraps = false };

        public Counter(string name, bool isFilled, bool isOverCharged)
        {
            Name = name;
            On = false;
            Align = Anchor.Left;
            Spacing = Space.Hair;
            Add(Socket, _number);
            Socket.Show(isShown: true, isFilled, isOverCharged);
        }

        public UnitEarthEsscenceeElement Socket { get; } = new();

        public void Show(int count) => (On, _number.Text) = (count > 0, $"+{count}");
    }
}
