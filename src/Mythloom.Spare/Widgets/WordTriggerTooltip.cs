using Mythloom.Game.App;
using Mythloom.Screens.Tooltips;

namespace Mythloom.Spare;

/// <summary>Explains the clicked keyword of a text.</summary>
public class WordTriggerTooltip : Node, ITooltipShower
{
    /// <summary>Distance from the end of the word to its tooltip.</summary>
    const float Gap = 20;

    readonly Label txtRect;
    readonly TooltipTrigger tooltipTrigger;

    public WordTriggerTooltip(Label txtRect)
    {
        this.txtRect = txtRect;
        Fill = true;
        Add(tooltipTrigger = new TooltipTrigger());
        tooltipTrigger.Init(() => Active);
    }

    /// <summary>Index of the link whose tooltip is open; -1 for none.</summary>
    public int index { get; private set; } = -1;

    public Node gameObject => this;

    public SpaceType spaceType => tooltipTrigger.spaceType;

    public TooltipTurnOffType turnOffType => TooltipTurnOffType.None;

    public void Hide()
    {
        index = -1;
        tooltipTrigger.Hide();
    }

    protected override void OnEnabled() => index = -1;

    protected override void OnDisabled()
    {
        if (index >= 0) Hide();
    }

    protected override void OnUpdate()
    {
        if (InputController.HandEvent != HandInputEvent.Released) return;
        int link = txtRect.LinkAt(InputController.mousePosition);
        if (link == index) return;
        if (index >= 0) GlobalTooltipController.TryHideTooltip();
        index = link;
        if (link < 0) return;
        var word = txtRect.Links[link];
        GlobalTooltipController.RegisteredTooltip(this);
        // Set only now, because the registration closed any open tooltip, which may have been that of another word of this text.
        index = link;
        if (word.Id.Length < 2) return;
        var (_, corner, _) = txtRect.LetterAt(word.End - 1);
        tooltipTrigger.SetImmediately([KeywordTooltipDataExtension.OfLink(word.Id)], txtRect.ToScreen(corner with { X = corner.X + Gap }));
    }
}
