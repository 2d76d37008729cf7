using Mythloom.Game.App;

namespace Mythloom.Screens.Tooltips;

/// <summary>A child node that shows a tooltip for its parent on hover: the keywords of a text, or given entries.</summary>
public class LinkKeywordTooltipTrigger : TooltipTrigger, IHoverHandler
{
    readonly Label? txtDes;

    public LinkKeywordTooltipTrigger(Label? txtDes = null)
    {
        this.txtDes = txtDes;
        // Clicks are passed on to the parent.
        Catches = true;
    }

    public List<TooltipData> Data { get; private set; } = [];

    public bool isInited { get; private set; }

    /// <summary>For entries that change. Called whenever the pointer arrives.</summary>
    public Func<List<TooltipData>>? Ask { get; init; }

    /// <summary>A trigger whose tooltip opens below, for elements at the top of a screen.</summary>
    public static LinkKeywordTooltipTrigger OpeningBelow()
    {
        LinkKeywordTooltipTrigger trigger = new() { anchor = Anchor.Top, tooltipFixedData = TooltipFixedData.Below };
        (trigger.rectAnchor.Anchor, trigger.rectAnchor.Place) = (Anchor.Bottom, new(0, -Theme.Space.Large));
        return trigger;
    }

    /// <summary>Sets the entries to show instead of the text's keywords.</summary>
    public void InitData(List<TooltipData> list) => (Data, isInited) = (list, true);

    public void InitData(TooltipData? data) => InitData(data == null ? [] : [data]);

    public virtual void OnPointerEnter(PointerTouch touch)
    {
        if (Ask is not null) Data = Ask();
        // The text may have changed since the last hover.
        else if (!isInited && txtDes != null) Data = txtDes.GetTooltipData();
        Set(Data);
    }

    public virtual void OnPointerExit(PointerTouch touch) => Hide();
}
