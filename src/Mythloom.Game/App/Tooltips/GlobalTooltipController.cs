using System.Numerics;

namespace Mythloom.Game.App;

/// <summary>
/// Keeps track of the only open tooltip of the game. It closes when another one opens, or after a press elsewhere if its <see cref="ITooltipShower"/> allows
/// that.
/// </summary>
public static class GlobalTooltipController
{
    public static ITooltipShower? currentTooltipShower { get; private set; }

    /// <summary>Whether the press that opened the tooltip is still held. Its release must not close the tooltip.</summary>
    public static bool isShowing { get; private set; }

    public static ITooltipPointerProcessor? tooltipPointerProcessor { get; private set; }

    /// <summary>Starts to listen to the player's presses. Further calls change nothing.</summary>
    public static void RegisterInputEvent()
    {
        InputController.pressedOn.Remove(OnPointerPressed);
        InputController.pressedOn.Add(OnPointerPressed);
    }

    /// <summary>
    /// Makes the shower the current one and closes the tooltip of the previous one. False if it was already the current one: its tooltip is open, so the caller
    /// has nothing to do.
    /// </summary>
    public static bool RegisteredTooltip(ITooltipShower shower, ITooltipPointerProcessor? processor = null)
    {
        if (IsCurrent(shower)) return false;
        currentTooltipShower?.Hide();
        currentTooltipShower = shower;
        tooltipPointerProcessor = processor;
        isShowing = true;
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

    /// <summary>Hides the tooltip if it belongs to this element.</summary>
    public static void HideTooltipOf(ITooltipShower shower)
    {
        if (IsCurrent(shower)) HideTooltip();
    }

    /// <summary>Called by screens that close.</summary>
    public static void TryHideTooltip() => HideTooltip();

    [UnusedByGame]
    public static void SetPointerProcessor(ITooltipPointerProcessor? processor) => tooltipPointerProcessor = processor;

    /// <param name="position">In pixels, where the press ended.</param>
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
