namespace Mythloom.Game.Save;

/// <summary>A whole save, of any version.</summary>
public abstract class BaseData
{
    /// <summary>Updates a loaded save to the current game and its tables.</summary>
    public virtual bool CheckData() => false;
}

public interface IDatabase
{
    int DataVersionFix { get; }

    /// <summary>Reads a whole save of this version from one text.</summary>
    BaseData? DeserializeData(string text);
}
