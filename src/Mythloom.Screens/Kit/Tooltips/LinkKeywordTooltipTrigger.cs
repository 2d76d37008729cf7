using Mythloom.Game.App;

namespace Mythloom.Screens.Tooltips;

/// <summary>Put into an element, it explains that while the pointer rests there: what a text names, or entries that it is given.</summary>
public class LinkKeywordTooltipTrigger : TooltipTrigger, IHoverHandler
{
    readonly Label? txtDes;

    public LinkKeywordTooltipTrigger(Label? txtDes = null)
    {
        this.txtDes = txtDes;
        // Presses go on to the element itself.
        Catches = true;
    }

    public List<TooltipData> Data { get; private set; } = [];

    public bool isInited { get; private set; }

    /// <summary>For what hangs at the top of a screen.</summary>
    public static LinkKeywordTooltipTrigger Under()
    {
        LinkKeywordTooltipTrigger trigger = new() { anchor = Anchor.Top, tooltipFixedData = TooltipFixedData.Below };
        (trigger.rectAnchor.Anchor, trigger.rectAnchor.Place) = (Anchor.Bottom, new(0, -Theme.Space.Large));
        return trigger;
    }

    /// <summary>What is shown from now on, in place of what the text names.</summary>
    public void InitData(List<TooltipData> list) => (Data, isInited) = (list, true);

    public void InitData(TooltipData? data) => InitData(data == null ? [] : [data]);

    public virtual void OnPointerEnter(PointerTouch touch)
    {
        // The text may say something else than when the pointer was last here.
        if (!isInited && txtDes != null) Data = txtDes.GetTooltipData();
        Set(Data);
    }

    public virtual void OnPointerExit(PointerTouch touch) => Hide();
}
