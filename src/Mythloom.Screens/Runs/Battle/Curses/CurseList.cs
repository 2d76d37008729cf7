using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>The curses of a difficulty as icons with tooltips in a horizontally scrolling row.</summary>
public sealed class CurseList : Node
{
    readonly Row _row = new() { Anchor = Anchor.Left, Spacing = Space.Small };
    readonly ScrollArea scrollRect;
    readonly List<Icon> _elements = [];
    readonly float _side;

    public CurseList(float width, float side = 84)
    {
        (Size, _side) = (new(width, side + 2 * Space.Small), side);
        Add(scrollRect = new ScrollArea(_row) { Vertical = false, Horizontal = true, Fill = true });
    }

    public void Init(IReadOnlyList<int> curseIndices)
    {
        foreach (var (i, element) in _elements.Use(curseIndices.Count, () => _row.Add(new Icon(_side)))) element.Init(curseIndices[i]);
        scrollRect.NormalizedPosition = new(0, 1);
    }

    sealed class Icon : Cell
    {
        readonly LinkKeywordTooltipTrigger _tooltip = LinkKeywordTooltipTrigger.OpeningBelow();

        public Icon(float side) : base(side) => Add(_tooltip);

        public void Init(int id)
        {
            var (name, rule) = EffectLocalizeCollection.GetMapPassiveLocalize(ConfigController.ConfigMapCurse.GetRecordByKeySearch(id)!);
            Name = $"Curse {id}";
            Show(ResourceLoader.instance.GetMapCurseSprite(id), rarity: -1);
            _tooltip.InitData(TooltipData.Plain(name, rule));
        }
    }
}
