using Material.Icons;
using Mythloom.Game.Combat;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Battle;

/// <summary>Plays the animations of cards, skills and passives. Tables refer to them by job id.</summary>
public sealed class FeedbackStage : IFeedbackStage
{
    /// <summary>Pause after an attack, which is longer so that the player can see it, and after other effects.</summary>
    const double BlowDelay = .17, OtherDelay = .12;

    /// <summary>
    /// Seconds from the start of an attack until it lands. A shot lands later, because it is drawn first; the pause after it is shorter by that.
    /// </summary>
    const double Contact = .17, ShotContact = PuppetAct.Release + ExecuterShotJob.Flight;

    readonly BattleStage _stage;
    readonly Dictionary<string, ExecuterFeedbackJob[]> _templates;

    /// <summary>Replace the others if the owner attacks from its place.</summary>
    readonly Dictionary<string, ExecuterFeedbackJob[]> _shots = new()
    {
        ["cut"] = Shoot("attack_light"),
        ["hit"] = Shoot("attack_heavy"),
        ["blood"] = Shoot("attack_light"),
    };

    /// <param name="stage">Contains the units.</param>
    /// <param name="manaTrigger">Highlights the hero's mana.</param>
    public FeedbackStage(BattleStage stage, Action manaTrigger)
    {
        _stage = stage;
        _templates = new()
        {
            ["cut"] = Strike("cut", "attack_light"),
            ["hit"] = Strike("hit", "attack_heavy"),
            ["blood"] = Strike("blood", "attack_light"),
            ["star"] = [new ExecuterMoveForwardJob { isOnSpot = true }, Picture("star", .17, "attack_heavy")],
            ["fire"] = Throw("fire", Colour.Fire, "burning"),
            ["frost"] = Throw("frost", Colour.Water, "debuff"),
            ["stone"] = Cast("stone", .26),
            ["fear"] = Cast("fear", .2),
            ["web"] = Cast("web", .1),
            ["jinx"] = Cast("jinx", .26),
            ["glare"] = Cast("glare", .14),
            ["clock"] = Cast("clock", .3),
            ["burn"] = [Picture("burn", .14, "burning")],
            ["guard"] = [Picture("guard", .1, "block")],
            ["wind"] = [Picture("wind", .14, "buff")],
            ["rage"] = [Picture("rage", .14, "buff")],
            ["shed"] = [Picture("shed", .2, "buff")],
            ["heal"] = [Picture("heal", .14, null)],
            ["draw"] = [Picture("draw", .1, null)],
            ["mana"] = [Picture("mana", .22, "mana"), new ExecuterManaJob(manaTrigger) { delay = .2 }],
            ["lightning"] = Cast("lightning", .06, "lightning"),
            ["water"] = Cast("water", .2, "water"),
            ["poison"] = Cast("poison", .16, "poison"),
            ["earth"] = Cast("earth", .12, "earth"),
            ["dice"] = Cast("dice", .3, "dice_cast"),
            ["swarm"] = Cast("swarm", .2, "swarm"),
            ["mirror"] = Cast("mirror", .16, "mirror"),
            ["drum"] = Cast("drum", .12, "drumbeat"),
            ["forge"] = Cast("forge", .16, "forge"),
            ["bite"] = [new ExecuterMoveForwardJob(), Picture("bite", .16, "bite")],
            ["purify"] = [Picture("purify", .2, "purify"), new ExecuterScaleUpJob(MaterialIconKind.Shimmer, Colour.Lamp)],
            ["class_404"] = [Picture("class_404", .3, "foretell")],
            ["consume_health"] = [Picture("consume_health", .12, "heartbeat")],
            ["luminosity"] = [Picture("luminosity", .16, "luminosity"), new ExecuterShowUpJob(MaterialIconKind.ShieldSun, Colour.Lamp) { delay = .1 }],
            ["lethal_kill"] = [Picture("lethal_kill", .4, "lethal_kill"), new ExecuterMoveBackwardJob { delay = .24 }],
        };
    }

    [UnusedByGame]
    public IReadOnlyCollection<string> Names => _templates.Keys;

    public bool TryPlay(string jobID, IUnit owner, IUnit target, List<ExecutingLogData.Log> logs, Action? done)
    {
        if (!_stage.Active || !_templates.TryGetValue(jobID, out var parts)) return false;
        var (from, to) = (_stage.Unit(owner.self), _stage.Unit(target.self));
        double blowDelay = BlowDelay;
        if (from != to && from.IsFarFighter && _shots.TryGetValue(jobID, out var shot)) (parts, blowDelay) = (shot, BlowDelay + Contact - ShotContact);
        foreach (var part in parts) part.Prepare();
        _stage.StartRoutine(Play(parts, from, to, logs, blowDelay, done));
        return true;
    }

    IEnumerator<Wait> Play(
        ExecuterFeedbackJob[] parts, UnitFeedbackManager owner, UnitFeedbackManager target, List<ExecutingLogData.Log> logs, double blowDelay, Action? done)
    {
        var battle = CombatController.instance.Session;
        foreach (var part in parts.Select(part => _stage.StartRoutine(part.ExecuteFeedback(owner, target))).ToList()) yield return part;
        bool isBlow = logs.Exists(static log => log.type == ExecutingJobType.ReceiveDamage);
        // Results of a cancelled battle must not reach the displays of the next one.
        if (!battle.IsCancellationRequested) UnitFeedbackJobManager.Apply(logs);
        yield return UnitFeedbackJobManager.instance.Pause(isBlow ? blowDelay : OtherDelay);
        done?.Invoke();
    }

    /// <summary>The hit is in the middle of the effect's animation.</summary>
    static ExecuterFeedbackJob[] Strike(string effect, string cue) =>
        [new ExecuterMoveForwardJob { cue = cue, RunUp = Contact }, new ExceuterPlayParticleRandomlyJob(effect) { delay = Contact - .06, vfxDelay = .06 }];

    /// <summary>The gesture comes first, and the shot leaves at its end.</summary>
    static ExecuterFeedbackJob[] Shoot(string cue) =>
    [
        new ExecuterMoveForwardJob(),
        new ExecuterShotJob { delay = PuppetAct.Release, cue = cue, RunUp = Contact, BlowAfter = ExecuterShotJob.Flight },
        new ExceuterPlayParticleRandomlyJob("shot") { isFixed = true, delay = ShotContact - .06, vfxDelay = .06 },
    ];

    static ExecuterFeedbackJob[] Throw(string effect, SkiaSharp.SKColor dye, string cue) =>
        [new ExecuterMoveForwardJob { isOnSpot = true }, new ExecuterProjectileJob(dye, effect) { delay = PuppetAct.Release, vfxDelay = .1, cue = cue }];

    static ExecuterFeedbackJob[] Cast(string effect, double seconds, string cue = "debuff") =>
        [new ExecuterMoveForwardJob { isOnSpot = true }, Picture(effect, seconds, cue)];

    static ExceuterPlayParticleRandomlyJob Picture(string effect, double seconds, string? cue) => new(effect) { isFixed = true, vfxDelay = seconds, cue = cue };
}
