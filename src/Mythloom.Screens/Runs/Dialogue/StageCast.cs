using System.Numerics;
using Mythloom.Screens.Battle;

namespace Mythloom.Screens.Dialogue;

/// <summary>The hero on the left side of the stage, and on the right those whom he meets or hears of. Whoever is in the next line as well stays.</summary>
sealed class StageCast : Node
{
    /// <summary>Stands for the hero in place of an actor's id.</summary>
    public const int Hero = 0;

    const float Nearest = 330, Farthest = 690;

    readonly List<StageActor> _actors = [];

    /// <summary>Whether units of a battle are on the stage.</summary>
    public Func<bool> IsInBattle { get; set; } = static () => false;

    public StageCast()
    {
        Anchor = Anchor.Bottom;
        Size = Vector2.Zero;
        Place = new(0, BattleStage.FloorHeight);
        Blocks = false;
    }

    /// <param name="others">Ids of actors, from the middle of the stage to its edge. <see cref="Hero"/> is the hero's reflection.</param>
    /// <param name="speaker">Whoever speaks is lit, the others listen. Null if it is nobody on the stage.</param>
    /// <param name="isHidden">Shows the speaker as a silhouette, or all others while nobody of them speaks.</param>
    /// <returns>The speaker's place, or null if he has no figure.</returns>
    public float? Show(IReadOnlyList<int> others, int? speaker, bool isHidden)
    {
        List<StageActor> seen = [Find(Hero, isHero: true), .. others.Select(id => Find(id, isHero: false))];
        seen.RemoveAll(static actor => !actor.HasFigure);
        foreach (var gone in _actors.Except(seen)) gone.Leave(isUnitThere: false);
        _actors.RemoveAll(actor => !seen.Contains(actor));
        var right = seen.FindAll(static actor => !actor.IsHero);
        foreach (var actor in seen)
        {
            bool speaks = actor.Id == speaker && actor.IsHero == (speaker == Hero);
            bool isShadow = isHidden && (speaks || (speaker is null && !actor.IsHero));
            actor.Stand(actor.IsHero ? BattleStage.HeroX : PlaceOf(right.IndexOf(actor), right.Count), right.Count,
                isUnitThere: actor.IsHero && IsInBattle());
            actor.Light(isShadow ? 0 : speaks || speaker is null ? 1 : StageActor.Listening);
        }
        return seen.Find(actor => actor.Id == speaker && actor.IsHero == (speaker == Hero))?.StandsAt;
    }

    public void Clear()
    {
        foreach (var actor in _actors) actor.Leave(isUnitThere: IsInBattle());
        _actors.Clear();
    }

    static float PlaceOf(int index, int count) =>
        count == 1 ? BattleStage.EnemyX : float.Lerp(Nearest, Farthest, index / (count - 1f));

    StageActor Find(int id, bool isHero)
    {
        if (_actors.Find(actor => actor.IsHero == isHero && actor.IsSameAs(id)) is { } standing) return standing;
        var entering = Add(new StageActor(id, isHero));
        _actors.Add(entering);
        return entering;
    }
}
