using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>The state of the characters whom the player meets repeatedly in a run.</summary>
public sealed class WorldNPCInformation
{
    readonly Dictionary<NPC, INPCInfo> npcInfos = [];

    public void Load()
    {
        var saved = DataAPIController.GetData<WorldNPCInformationData>(DataPath.WORLD_NPC_INFOMATION);
        npcInfos[NPC.Blacksmith] = new BlacksmithInformation(saved.blacksmithNPCData.blacksmithCost);
        npcInfos[NPC.SecretLibrary] = new SecretLibraryNPCInformation(saved.secretLibraryNPCData);
        npcInfos[NPC.Merchant] = new MerchantNPCInfo();
    }

    public T GetNPCData<T>(NPC npc) where T : INPCInfo => (T)npcInfos[npc];

    public void SetNPCData(NPC npc, INPCInfo info) => npcInfos[npc] = info;

    public void Save()
    {
        WorldNPCInformationData data = new();
        foreach (var info in npcInfos.Values) info.Save(data);
        DataAPIController.SetData(data, DataPath.WORLD_NPC_INFOMATION);
    }

    public void ResetState(NPC npc) => npcInfos[npc] = npcInfos[npc].ResetState();

    /// <summary>Null for an unknown kind.</summary>
    public static IEffectProvider? GetNPCMod(NPCModifier type, IReadOnlyList<float> param) => type switch
    {
        NPCModifier.FreeMerchant => new FreeMerchant(),
        NPCModifier.SecretLibrarySecondChance => new SecretLibrarySecondChance(param[0]),
        _ => null,
    };
}

/// <summary>The merchant's services cost nothing.</summary>
sealed class FreeMerchant : IEffectProvider
{
    public WorldEffectType type => WorldEffectType.ActiveNPCModifier;

    public void OnActive() => WorldInformation.SetNPCData(NPC.Merchant, new MerchantNPCInfo(true));

    public void OnDispose() => WorldInformation.SetNPCData(NPC.Merchant, new MerchantNPCInfo(false));
}

/// <summary>May allow a second choice in the secret library.</summary>
sealed class SecretLibrarySecondChance(float chance) : IEffectProvider
{
    public WorldEffectType type => WorldEffectType.ActiveNPCModifier;

    public void OnActive() => Set(chance);

    public void OnDispose() => Set(0);

    static void Set(float chance) => WorldInformation.SetNPCData(NPC.SecretLibrary,
        WorldInformation.GetNPCData<SecretLibraryNPCInformation>(NPC.SecretLibrary) with { secondChance = chance });
}
