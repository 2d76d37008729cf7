using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Mirages;

/// <summary>The provided hero on the water in the player's chosen skin, with name and tier.</summary>
sealed class CharacterInformationView : Node
{
    readonly StandingFigure _figure;
    readonly CharacterTierView _characterTierView;

    public CharacterInformationView(StillWater water, Vector2 feet, Vector2 room)
    {
        (Fill, Blocks) = (true, false);
        water.Reflect(Add(_figure = new StandingFigure(room) { Place = feet }));
        Add(_characterTierView = new CharacterTierView { Place = feet });
    }

    public void Init(ConfigCharacterRecord config)
    {
        _figure.Show(DataAPIController.GetEquippedSkinId(config.id));
        _characterTierView.Init(config);
    }
}
