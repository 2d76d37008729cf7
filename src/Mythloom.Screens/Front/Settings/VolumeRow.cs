using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Settings;

/// <summary>A volume slider with an icon that mutes and unmutes.</summary>
sealed class VolumeRow : Node
{
    const float SignRadius = 25, SliderLeft = 84;

    readonly Volume _volume;
    readonly MaterialIconKind _heard, _muted;
    readonly RoundButton _sign;
    readonly LampSlider _slider;

    public VolumeRow(Volume volume, MaterialIconKind heard, MaterialIconKind muted)
    {
        _volume = volume;
        _heard = heard;
        _muted = muted;
        Size = new(520, 52);
        Add(_sign = new RoundButton(heard, SignRadius) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(SignRadius, 0), Clicked = SwitchMute });
        Add(_slider = new LampSlider
        {
            AnchorMin = Anchor.Left, AnchorMax = Anchor.Right, SizeOffset = new(-SliderLeft - 16, 44), Place = new((SliderLeft - 16) / 2, 0),
            Least = Volume.Least, Changed = Follow, DragStarted = volume.Remember, DragEnded = volume.Remember,
        });
    }

    public void Show()
    {
        _slider.SetSilently(_volume.Value);
        _sign.Icon = _volume.IsMuted ? _muted : _heard;
    }

    void Follow(float value)
    {
        _volume.Value = value;
        Show();
    }

    void SwitchMute()
    {
        _volume.SwitchMute();
        Show();
    }
}
