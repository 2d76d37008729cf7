/*
 * Lets the player choose an amount of one stack and confirm it. Show stores the stack and the two
 * callbacks and sets the slider to the range from 1 to the stack's amount. Each slider update asks
 * TryAdd about the chosen amount and shows one of two buttons, and a click passes that amount to
 * onUse.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Storage;

/// <summary>Selects how many items of a stack are packed or unpacked.</summary>
sealed class SelectConsumableItemUIContainer : ItemNote
{
    readonly QuantitySlider progressSlider = new(380, 48) { Anchor = Anchor.Bottom, Place = new(0, 108) };
    readonly TextButton _use = Foot(new TextButton("") { Name = "Move", Dye = Colour.Deed });
    readonly DarkButton _tooHeavy = Foot(new DarkButton("", MaterialIconKind.Weight, static () => Texts.General("overweight_put")) { Name = "TooHeavy" });
    Item data;
    Func<Item, bool> TryAdd = static _ => true;

    public SelectConsumableItemUIContainer() : base(new(440, 390), Space.Large, 204)
    {
        Content.Add(progressSlider, _use, _tooHeavy);
        // Both buttons share one place, so exactly one of them may be on.
        progressSlider.UpdateValueEvent = _ => _tooHeavy.On = !(_use.On = TryAdd(Chosen));
    }

    /// <summary>
    /// Built anew at each call, so a click uses the slider's value at that moment.
    /// </summary>
    Item Chosen => Item.Consumable(data.id, progressSlider.Value);

    /// <param name="item">The item with the maximum amount.</param>
    /// <param name="tryAdd">Called for each selected amount; returns whether it is allowed.</param>
    public void Show(Item item, string funcDes, Action<Item> onUse, Func<Item, bool> tryAdd)
    {
        // The slider's handler reads data and TryAdd, so both are set before Init.
        data = item;
        TryAdd = tryAdd;
        _use.Clicked = () => onUse(Chosen);
        (_use.Caption.Text, _tooHeavy.Caption.Text) = (funcDes, Texts.General("too_heavy"));
        Describe(item);
        progressSlider.Init(1, item.amount);
    }

    static T Foot<T>(T button) where T : Node
    {
        button.Anchor = Anchor.Bottom;
        button.Place = new Vector2(0, Space.Wide);
        button.Size = new Vector2(300, 68);
        return button;
    }
}
