using Mythloom.Game.Config;
using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>The passives that heroes borrow from others in the soul tree, and their remaining charges.</summary>
public sealed class AdditionalPassiveData : SaveRecord<AdditionalPassiveData>
{
    /// <summary>Under "K_" + hero id.</summary>
    [EntriesSharedByCopies]
    public Dictionary<string, PassiveData> passiveData = [];

    /// <summary>Under "K_" + passive id. A passive without an entry has all its charges.</summary>
    [EntriesSharedByCopies]
    public Dictionary<string, StackData> stackData = [];

    /// <summary>The passives that one hero borrows.</summary>
    public sealed class PassiveData : SaveRecord<PassiveData>
    {
        /// <summary>Whether the player has not looked at it yet.</summary>
        public bool noti = true;

        public List<IDPassiveData> idPassive = [];
    }

    /// <summary>The remaining charges of one passive.</summary>
    public sealed class StackData : SaveRecord<StackData>
    {
        public int stack = GameConfig.instance.config.stackWithPassive;

        /// <summary>The time from which charges regrow; the earliest date while none are spent.</summary>
        public DateTime counterStartAt;

        [JsonIgnore]
        public DateTime GetTime => counterStartAt == DateTime.MinValue ? Clock.UtcNow : counterStartAt;
    }
}

/// <summary>One slot: the passive and the hero it comes from.</summary>
public sealed class IDPassiveData : SaveRecord<IDPassiveData>
{
    public int idCharacter = -1;
    public int idPassive = -1;
}
