using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>Minus and plus buttons around a number that can also be typed.</summary>
public class QuantityStepper : ButtonStepper
{
    public QuantityStepper(float width = 280, float height = 56) : base(new(width, height))
    {
        Between.Add(new Surface(static size => new FieldFace(size, ControlState.Normal)));
        Field = Between.Add(new TextField(Theme.Type.Strong with { Size = height * .5f })
        {
            Name = "Quantity", Fill = true, SizeOffset = new(-Space.Wide, 0), MaxLength = 10, Alpha = 0,
        });

        // A text field cannot centre its text, so a label replaces it except while the player types.
        MainText = Between.Add(new Label(Theme.Type.Number(height * .56f))
        {
            Fill = true, Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, height * .56f), Blocks = false,
        });
    }

    protected override void OnLateUpdate() => (Field!.Alpha, MainText!.Alpha) = Keyboard.Focus == Field ? (1, 0) : (0, 1);
}
