using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shop;

/// <summary>A pack of a chain deal: its content, the slot for the item selected by the player, and the button that claims it.</summary>
sealed class ChainPackUIContainer : Node
{
    const float CellSide = 98;

    readonly Surface _face = new(static size => new PanelFace(size));
    readonly Row _row = new() { Anchor = Anchor.Centre, Place = new(0, 20), Spacing = Space.Medium };
    readonly List<RewardCell> rewardItems = [];
    readonly RewardCell _pick = new(CellSide, .26f) { Name = "Pick" };
    readonly Icon _plus = new(MaterialIconKind.PlusThick, 56, Colour.Lamp) { Anchor = Anchor.Centre, Blocks = false };
    readonly Seal _taken = new(30, SealKind.Done) { Anchor = Anchor.Bottom, Place = new(0, 26) };
    readonly TextButton _claim = new("", isCall: true) { Name = "Take", Anchor = Anchor.Bottom, Place = new(0, 26), Size = new(260, 62) };
    readonly DarkButton _locked = new("", MaterialIconKind.Lock) { Name = "Locked", Anchor = Anchor.Bottom, Place = new(0, 26), Size = new(260, 62) };
    readonly Action<ChainPackUIData> _select;
    ChainPackUIData _data = null!;

    /// <param name="select">Called when the slot for the selected item is clicked.</param>
    public ChainPackUIContainer(int index, Action<ChainPackUIData> select, Action<ChainPackUIData> claim)
    {
        Name = $"Pack {index}";
        Anchor = Anchor.Centre;
        Size = new(376, 280);
        _select = select;
        Label number = new(Theme.Type.Carved(36), NumberUtility.IntToRoman(index + 1)) { Anchor = Anchor.Top, Place = new(0, -16), Wraps = false };
        Add(_face, number, _row.With(_pick.With(_plus)), _taken, _claim, _locked);
        _claim.Clicked = _locked.Clicked = () => claim(_data);
    }

    public void Setup(ChainPackUIData data)
    {
        _data = data;
        bool isCurrent = data.State == PackState.Current, isClaimed = data.State == PackState.Claimed;
        _face.Show(size => new PanelFace(size) { Edge = isCurrent ? Colour.Lamp : null, Tint = isCurrent ? Colour.Button : Colour.Plum });
        foreach (var (i, cell) in rewardItems.Use(data.ConfigRewards.Count, () => _row.Add(new RewardCell(CellSide, .26f))))
        {
            cell.Init(data.ConfigRewards[i]);
            cell.IsDark = isClaimed;
        }
        _pick.Order = int.MaxValue;
        _pick.IsDark = isClaimed;
        _row.Scale = new(Math.Min(1, 3f / (data.ConfigRewards.Count + 1)));
        _claim.On = isCurrent;
        _locked.On = data.State == PackState.Lock;
        _taken.On = isClaimed;
        _claim.Caption.Text = _locked.Caption.Text = Texts.General(data.Type == PackType.Free ? "free" : "claim_btn");
        OnSetReward(data.SelectedItem);
    }

    public void OnSetReward(Item item)
    {
        _data.SelectedItem = item;
        if (item.id > 0) _pick.Init(item);
        else _pick.Clear();
        bool isAsked = item.id <= 0 && _data.State == PackState.Current;
        _plus.On = item.id <= 0;
        _plus.Colour = isAsked ? Colour.Lamp : Colour.Haze;
        _pick.IsLit = isAsked;
        _pick.Clicked = _data.State == PackState.Claimed ? null : () => _select(_data);
    }
}
