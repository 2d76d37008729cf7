using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>A character's name with the stars of its tier, below the node's position.</summary>
sealed class CharacterTierView : Node
{
    readonly Tag _name = new(size: 26) { Place = new(0, -40) };
    readonly StarRow _stars = new(12) { Place = new(0, -76) };

    public CharacterTierView()
    {
        Blocks = false;
        Add(_name, _stars);
    }

    public void Init(ConfigCharacterRecord config)
    {
        _name.Text = CharacterNameLocalizer.GetCharacterNameLocalized(config.id);
        _stars.Show((int)config.tier);
    }
}
