using Mythloom.Game.Config;
using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>Passives that heroes borrow from others in the soul tree, and how often these can still be used.</summary>
public sealed class AdditionalPassiveData : SaveRecord<AdditionalPassiveData>
{
    /// <summary>Under "K_" + hero id.</summary>
    [EntriesSharedByCopies]
    public Dictionary<string, PassiveData> passiveData = [];

    /// <summary>Under "K_" + passive id. Without an entry all charges are there.</summary>
    [EntriesSharedByCopies]
    public Dictionary<string, StackData> stackData = [];

    /// <summary>What one hero borrows.</summary>
    public sealed class PassiveData : SaveRecord<PassiveData>
    {
        /// <summary>The player has not looked at it yet.</summary>
        public bool noti = true;

        public List<IDPassiveData> idPassive = [];
    }

    /// <summary>The charges left of one passive.</summary>
    public sealed class StackData : SaveRecord<StackData>
    {
        public int stack = GameConfig.instance.config.stackWithPassive;

        /// <summary>Since when charges come back; the earliest date while none are spent.</summary>
        public DateTime counterStartAt;

        [JsonIgnore]
        public DateTime GetTime => counterStartAt == DateTime.MinValue ? Clock.UtcNow : counterStartAt;
    }
}

/// <summary>One slot: whose passive, and which.</summary>
public sealed class IDPassiveData : SaveRecord<IDPassiveData>
{
    public int idCharacter = -1;
    public int idPassive = -1;
}
