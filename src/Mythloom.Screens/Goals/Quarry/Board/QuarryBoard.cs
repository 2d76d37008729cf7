using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Quarry;

/// <summary>The blocks of a floor with the player's marker. Positions are relative to the centre.</summary>
sealed class QuarryBoard : Node
{
    public const float Side = 784;

    readonly Node blockContent = new() { Fill = true };
    readonly List<QuarryBlock> _blocks = [];
    readonly Action<int> _tapped;
    QuarryTool _tool;
    int _hovered = -1;

    /// <param name="tapped">Called with the index of the clicked block.</param>
    public QuarryBoard(Action<int> tapped)
    {
        Anchor = Anchor.Centre;
        Size = new(Side);
        _tapped = tapped;
        Add(blockContent, selector);
    }

    public QuarrySelectorController selector { get; } = new();

    public float BlockSide { get; private set; }

    /// <summary>While true, the frames are not updated, because the save is ahead of the displayed board.</summary>
    public bool IsAnimating { get; set; }

    public QuarryBlock this[int blockIndex] => _blocks[blockIndex];

    public void LoadBlockUI()
    {
        var (rows, columns) = (QuarryEventAPI.MaxRow, QuarryEventAPI.MaxColumn);
        BlockSide = MathF.Floor(Side / Math.Max(rows, columns));
        IsAnimating = false;
        _hovered = -1;
        foreach (var (i, block) in _blocks.Use(rows * columns, NewBlock))
        {
            var (row, column) = QuarryEventAPI.To2DArrayIndex(i);
            block.SetData(i, BlockSide);
            block.Place = new Vector2(column - (columns - 1) / 2f, (rows - 1) / 2f - row) * BlockSide;
            block.Arrive(2 * (rows - 1 - row + column));
        }
        selector.OnShow(this[QuarryEventAPI.To1DArrayIndex()].Place, BlockSide);
        PrepareSheets();
    }

    /// <summary>Frames the blocks on which the tool can be used, those it would hit from the hovered block, and those indicated by the bell.</summary>
    public void RefreshGlowMap(QuarryTool tool)
    {
        _tool = tool;
        if (IsAnimating) return;
        bool isRinging = QuarryTurns.IsDiscoverGoldenChest, aimsAnywhere = tool is QuarryTool.Missiles or QuarryTool.Scan;
        var suspects = isRinging ? QuarryEventAPI.GetBlocksByNeighbor4(QuarryEventAPI.GetCurrentBlock(), true, true) : [];
        var reached = _hovered < 0 ? [] : QuarryTurns.AreaOf(tool, _hovered);
        foreach (int i in QuarryEventAPI.Blocks)
        {
            bool isSuspect = suspects.Contains(i), isAim = QuarryTurns.CanAim(tool, i) && i != QuarryEventAPI.To1DArrayIndex();
            var aimDye = aimsAnywhere ? Colour.Haze : Colour.Playable;
            this[i].SetGlow(reached.Contains(i) ? Colour.Glow : isSuspect ? Colour.Gold : isAim ? aimDye : null, isSuspect);
        }
        selector.ShowArrowIndicator(QuarryEventAPI.GetIndicator(QuarryEventAPI.To1DArrayIndex()));
        selector.ShowBell(isRinging);
    }

    /// <summary>Removes all frames during an animation.</summary>
    public void BeginAnimation()
    {
        IsAnimating = true;
        foreach (var block in _blocks) block.SetGlow(null, false);
    }

    /// <summary>The floor may have changed by the time the board is shown again.</summary>
    protected override void OnDisabled() => _hovered = -1;

    /// <summary>Paints in advance what a hit can reveal, so that no frame has to wait for a picture.</summary>
    void PrepareSheets()
    {
        for (int layer = 1; layer <= QuarryEventAPI.MaxStiffness; layer++)
        {
            foreach (int side in (int[])[-1, 1]) new TornHalfFace(new(BlockSide), layer, side).Prepare();
            for (int variant = 0; variant < PaperBlockFace.Variants; variant++) new PaperBlockFace(new(BlockSide), layer, variant).Prepare();
        }
    }

    QuarryBlock NewBlock()
    {
        QuarryBlock block = new();
        block.Clicked = () => _tapped(block.BlockIndex);
        block.StateChanged += state =>
        {
            if (state is ControlState.Hovered or ControlState.Pressed) _hovered = block.BlockIndex;
            else if (_hovered == block.BlockIndex) _hovered = -1;
            else return;
            if (Active && QuarryEventAPI.CurrentFloor > 0) RefreshGlowMap(_tool);
        };
        return blockContent.Add(block);
    }
}
