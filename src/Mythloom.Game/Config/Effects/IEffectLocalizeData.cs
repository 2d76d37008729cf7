namespace Mythloom.Game.Config;

/// <summary>Where the name and the description of an effect's icon come from.</summary>
public interface IEffectLocalizeData
{
    string KeyLocalize { get; }

    string OverrideLocalizeTable { get; }

    string OverrideKeyNameLocalize { get; }

    string NameLocalizeParam { get; }

    LocalizeParameter[] LocalizeParameters { get; }
}
