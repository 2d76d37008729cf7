using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Campaign;

/// <summary>Portraits of the possible enemies with tooltips. The strongest come first and are larger.</summary>
public sealed class EnemyInfoUIContainer : Node
{
    const float BossSize = 106, EliteSize = 94, NormalSize = 80, Gap = 10;

    readonly Row container = new() { Anchor = Anchor.Left, Align = Anchor.Left, Spacing = Gap };
    readonly MonsterInfomationContainer _details = new();
    readonly List<Tag> _tags = [];

    public EnemyInfoUIContainer(float width)
    {
        Size = new(width, BossSize);
        Add(container).SizeChanged += Fit;
    }

    public void Init(ConfigMonsterCollectionRecord record) => InitWithEnemyCharacterIndices(
    [
        .. record.bossCollection.Select(boss => (EnemyTier.Boss, boss.id)),
        .. record.eliteMonsterCollection.Select(elite => (EnemyTier.EliteMonster, elite.id)),
        .. record.normalMonsterCollection.Select(monster => (EnemyTier.Monster, monster.id)),
    ]);

    /// <param name="enemies">In display order. An id belongs to a monster, or else to a character.</param>
    public void InitWithEnemyCharacterIndices(IReadOnlyList<(EnemyTier Tier, int Id)> enemies)
    {
        container.DestroyChildren();
        _tags.Clear();
        foreach (var (tier, id) in enemies)
        {
            var head = AddHead(id, tier switch { EnemyTier.Boss => BossSize, EnemyTier.EliteMonster => EliteSize, _ => NormalSize });
            if (tier != EnemyTier.Boss) continue;
            Tag tag = new(Texts.CampaignMode("boss_tag"), 18) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = default };
            _tags.Add(head.Add(tag));
        }
        Fit();
    }

    protected override void OnWake() => _details.Init();

    protected override void OnDisabled() => _details.Hide();

    protected override void OnDestroyed() => _details.Destroy();

    /// <summary>Scales a long row down, but not the words in it.</summary>
    void Fit()
    {
        float scale = Math.Min(1, Width / Math.Max(1, container.Width));
        container.Scale = new(scale);
        foreach (var tag in _tags) tag.Scale = new(1 / scale);
    }

    Portrait AddHead(int monster, float size)
    {
        var head = new Portrait(size / 2 - 3, ResourceLoader.instance.GetIconCharacter(CharacterInfoUIElement.CharacterOf(monster).id));
        var place = container.Add(new Button { Name = $"Foe {monster}", Size = new(size), HoverSound = "hover", Motion = new AdvanceButtonMotion(head) });
        place.StateChanged += state =>
        {
            if (state == ControlState.Normal) _details.Hide();
            else _details.Show(monster, place);
        };
        return place.Add(head);
    }
}
