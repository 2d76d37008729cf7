namespace Mythloom.Spare;

/// <summary>A user as the server stores it. The records in this file are for tools; the game reads answers by path.</summary>
public sealed record DataUser(
    string _id, string userId, string dateCreated, string personalname, Dictionary<string, ItemInventory> playerInventory,
    Dictionary<string, WeaponData> weapons);

public sealed record WeaponData(string _id, int id, int level);

public sealed record ItemInventory(int _value);

/// <summary>Not a record, so that printing it shows no secret.</summary>
public sealed class DataRecieveSignin
{
    public string accesstoken = "", secretpass = "";
}

/// <inheritdoc cref="DataRecieveSignin"/>
public sealed class AuthenData
{
    public string username = "", pass = "";
}
