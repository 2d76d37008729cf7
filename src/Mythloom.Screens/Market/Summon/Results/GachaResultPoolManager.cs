namespace Mythloom.Screens.Summon;

/// <summary>A pool of result cards for each type of item.</summary>
/// <param name="container">Parent of all cards, used or not.</param>
sealed class GachaResultPoolManager(GachaResultView parent, Node container)
{
    const int MostKept = 100;

    readonly Dictionary<ItemType, ObjectPool<GachaResultElement>> _pools = [];

    /// <summary>Null for an item type without a result card.</summary>
    public GachaResultElement? GetElement(ItemType itemType) => itemType switch
    {
        ItemType.Hero => PoolOf<GachaResultHeroElement>(itemType).Get(),
        ItemType.Shard => PoolOf<GachaResultShardElement>(itemType).Get(),
        ItemType.CardCollection => PoolOf<GachaResultCardElement>(itemType).Get(),
        _ => null,
    };

    public void Despawn(GachaResultElement element) => _pools[element.GetElementType()].Release(element);

    ObjectPool<GachaResultElement> PoolOf<T>(ItemType type) where T : GachaResultElement, new()
    {
        if (!_pools.TryGetValue(type, out var pool))
            _pools[type] = pool = new(Create, static card => card.On = true, Release, static card => card.Destroy(), MostKept);
        return pool;

        GachaResultElement Create()
        {
            var card = container.Add(new T { On = false });
            card.OnInit(parent);
            return card;
        }

        static void Release(GachaResultElement card)
        {
            card.OnReturnToPool();
            card.On = false;
        }
    }
}
