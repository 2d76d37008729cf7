namespace Mythloom.Game.Config;

/// <summary>The colours of souls. The masteries turn a base colour into one with separate thresholds.</summary>
public enum ComboType
{
    None = -1,
    GreenCombo = 0,
    RedCombo = 1,
    BlueCombo = 2,
    YellowCombo = 3,
    PureCombo = 4,
    DefenseMasteryComboLv1 = 101,
    DefenseMasteryComboLv2 = 111,
    DefenseMasteryComboLv3 = 121,
    MageCombo = 201,
    IceComboLv1 = 202,
    IceComboLv2 = 212,
    IceComboLv3 = 222,
    OracleComboLv1 = 301,
    OracleComboLv2 = 311,
    OracleComboLv3 = 321,
}
