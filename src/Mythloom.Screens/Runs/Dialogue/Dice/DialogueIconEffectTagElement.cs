using System.Globalization;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Dialogue;

/// <summary>The icon of an effect that influences dice, with its stacks.</summary>
public sealed class DialogueIconEffectTagElement : Node
{
    const float MiniSide = 80, BigSide = 240;

    readonly Picture effectIcon = new() { Fill = true, Mode = PictureMode.Whole };
    readonly Label stackIcon = new(Theme.Type.Number(34)) { Anchor = Anchor.BottomRight, Place = new(4, -8), Wraps = false, On = false };
    readonly IconSize effectSize;

    public DialogueIconEffectTagElement(IconSize size = IconSize.Mini)
    {
        effectSize = size;
        Size = new(size == IconSize.Big ? BigSide : MiniSide);
        Blocks = false;
        Add(effectIcon, stackIcon);
    }

    public enum IconSize : byte
    {
        Mini = 0,
        Big = 1,
    }

    public void Show(DiceEffect effect)
    {
        Show(effect.Key);
        stackIcon.On = effect.Stack >= 1;
        UpdateStack(effect.Stack);
    }

    public void Show(string key)
    {
        var pictures = ResourceLoader.instance;
        On = true;
        Name = key;
        effectIcon.Art = effectSize == IconSize.Big ? pictures.GetEffectBigIconSprite(key) : pictures.GetEffectIconSprite(key);
    }

    public void UpdateStack(int stack) => stackIcon.Text = stack.ToString(CultureInfo.InvariantCulture);

    public void Hide() => On = false;
}
