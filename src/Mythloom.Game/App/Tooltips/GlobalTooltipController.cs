using System.Numerics;

namespace Mythloom.Game.App;

/// <summary>Keeps the one open tooltip of the game: who opens another closes it, and so does a press elsewhere, as its shower wants it.</summary>
public static class GlobalTooltipController
{
    public static ITooltipShower? currentTooltipShower { get; private set; }

    /// <summary>The press that opened the tooltip is still to be let go, and that must not close it.</summary>
    public static bool isShowing { get; private set; }

    public static ITooltipPointerProcessor? tooltipPointerProcessor { get; private set; }

    /// <summary>Listens to the hand from now on; asked again, it still listens once.</summary>
    public static void RegisterInputEvent()
    {
        InputController.pressedOn.Remove(OnPointerPressed);
        InputController.pressedOn.Add(OnPointerPressed);
    }

    /// <summary>
    /// Makes the shower the current one and closes the tooltip of the former. False for the one that is current already: its tooltip is open,
    /// so the caller has nothing to do.
    /// </summary>
    public static bool RegisteredTooltip(ITooltipShower shower, ITooltipPointerProcessor? processor = null)
    {
        if (IsCurrent(shower)) return false;
        currentTooltipShower?.Hide();
        (currentTooltipShower, tooltipPointerProcessor, isShowing) = (shower, processor, true);
        return true;
    }

    public static bool IsCurrent(ITooltipShower shower) => shower is TooltipShowerUniqueID one
        ? currentTooltipShower is TooltipShowerUniqueID current && current.id == one.id
        : ReferenceEquals(currentTooltipShower, shower);

    public static void HideTooltip()
    {
        var shower = currentTooltipShower;
        (currentTooltipShower, tooltipPointerProcessor) = (null, null);
        shower?.Hide();
    }

    /// <summary>For screens that close.</summary>
    public static void TryHideTooltip() => HideTooltip();

    public static void SetPointerProcessor(ITooltipPointerProcessor? processor) => tooltipPointerProcessor = processor;

    /// <param name="position">In pixels, where the hand let go.</param>
    public static void OnPointerPressed(Vector2 position)
    {
        if (currentTooltipShower is not { } shower) return;
        if (isShowing)
        {
            isShowing = false;
            return;
        }
        bool staysOpen = shower.turnOffType switch
        {
            TooltipTurnOffType.None => true,
            TooltipTurnOffType.RequiredClickOusideObject => shower.gameObject.IsMouseOverUI(position),
            TooltipTurnOffType.Custom => tooltipPointerProcessor?.IsInPos(shower, position) ?? false,
            _ => false,
        };
        if (!staysOpen) HideTooltip();
    }
}
