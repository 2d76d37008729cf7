using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Items;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shop;

/// <summary>Selects the additional reward of a chain deal's pack.</summary>
public sealed class SelectChainDealItemPopup : PanelPopup
{
    readonly ScrollGrid<ChainDealItemUIElement> _grid;
    PopupData _data = null!;

    public SelectChainDealItemPopup() : base(new(1100, 460), "chain_deal_pick_title", closesBeside: true) =>
        Panel.Add(_grid = new(new(230, 310), static () => new(), Show) { Fill = true, SizeOffset = new(-70, -90), Place = new(12, -18), MaxColumns = 5 });

    public override void OnSetup(IPopupParam? param)
    {
        _data = (PopupData)param!;
        _grid.Show(_data.Rewards.Count);
    }

    public void OnSelectReward(Item item)
    {
        Hide();
        _data.OnDoneSelectRewardCallback(_data.PackID, item);
    }

    void Show(ChainDealItemUIElement entry, int index)
    {
        var item = _data.Rewards[index];
        entry.Name = $"Choice {index}";
        entry.Setup(item, item.CompareKind(_data.SelectedItem), () => OnSelectReward(item));
    }

    public sealed record PopupData(int PackID, Item SelectedItem, IReadOnlyList<Item> Rewards, Action<int, Item> OnDoneSelectRewardCallback) : IPopupParam
    {
        public PopupIndex Popup => PopupIndex.SelectChainDealItemPopup;
    }

    sealed class ChainDealItemUIElement : Node
    {
        readonly RewardCell _cell = new(150, .24f) { Anchor = Anchor.Top, Place = new(0, -Space.Small) };
        readonly Label _name = new(Theme.Type.Strong)
        {
            Anchor = Anchor.Top, Place = new(0, -172), Size = new(220, 58), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 22),
        };

        readonly TextButton _select = new("") { Anchor = Anchor.Bottom, Place = new(0, Space.Small), Size = new(190, 60) };
        readonly Seal _selected = new(28, SealKind.Done) { Anchor = Anchor.Bottom, Place = new(0, Space.Medium) };

        public ChainDealItemUIElement()
        {
            Size = new(230, 310);
            Add(_cell, _name, _select, _selected);
        }

        public void Setup(Item item, bool isSelected, Action select)
        {
            _cell.Init(item);
            (_name.Text, _select.Caption.Text) = (Item.GetPlainName(item), Texts.General("chain_deal_choose"));
            _select.On = !isSelected;
            _selected.On = isSelected;
            _cell.IsLit = isSelected;
            _select.Clicked = select;
            _cell.Passed = select;
        }
    }
}
