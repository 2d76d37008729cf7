using Mythloom.Game.Config;

namespace Mythloom.Screens.Mirages;

/// <summary>A panel of the lobby that is filled from the mirage's row.</summary>
interface IMirageView
{
    void Init(ConfigMirageModeRecord config);
}
