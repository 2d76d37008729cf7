using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Items;

/// <summary>A cell of a preset: the owned amount next to the required one, with a mark when there are too few.</summary>
public sealed class PresetItemUIElement : StorageItemUIElement
{
    static readonly SKColor Lacking = new(0xFFFC867C), Enough = new(0xFFE6DDB3);

    readonly Badge lackedObj = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-6), On = false };

    public PresetItemUIElement(float side = 106) : base(side) => Add(lackedObj);

    public bool IsLacking => lackedObj.On;

    public void SetAmountOwnedText(int owned)
    {
        lackedObj.On = !IsEmpty && owned < Data.amount;
        if (!IsEmpty) Amount = Texts.Compose($"{Tinted.Text(owned, IsLacking ? Lacking : Enough)}/{Data.amount}");
    }
}
