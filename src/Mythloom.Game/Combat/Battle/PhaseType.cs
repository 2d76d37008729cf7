using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

public enum PhaseType
{
    AwakePhase = 0,
    StartPhase = 1,
    MainPhase = 2,
    EndPhase = 3,
    GameOver = 4,
}
