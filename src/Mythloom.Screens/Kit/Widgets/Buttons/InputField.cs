using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>A text field with a dark background.</summary>
sealed class InputField : Node
{
    /// <param name="wraps">Long texts continue on the next line.</param>
    public InputField(int maxLength, float letterSize = 24, bool wraps = false)
    {
        Add(new Surface(static size => new FieldFace(size, default)));
        Add(Input = new TextField(Theme.Type.Strong with { Size = letterSize }, wraps)
        {
            Fill = true, SizeOffset = new(-Space.Huge, wraps ? -Space.Wide : 0), MaxLength = maxLength,
        });
    }

    public TextField Input { get; }

    /// <summary>Setting it does not notify listeners.</summary>
    public string Text { get => Input.Text; set => Input.Text = value; }
}
