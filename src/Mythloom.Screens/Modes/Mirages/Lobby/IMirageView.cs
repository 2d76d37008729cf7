using Mythloom.Game.Config;

namespace Mythloom.Screens.Mirages;

/// <summary>A panel of the lobby that displays data of the mirage's table row.</summary>
interface IMirageView
{
    void Init(ConfigMirageModeRecord config);
}
