using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Island;

/// <summary>The loading screen of the island: regions appear one after the other, and a tip changes every second.</summary>
public sealed class WorldMapLoadingScreenManager : Node
{
    const int Tiles = 6, FirstMap = 21, MapsOfLand = 4;
    const float TileStep = 214;
    const double Growing = .4, Closing = .3;

    /// <summary>Minimum and maximum duration in seconds.</summary>
    static readonly (float Least, float Most) fakeDuration = (.9f, 1.2f);

    static readonly string[] ListRandomTip = ["random_tip_01", "random_tip_02", "random_tip_03"];

    readonly List<Surface> lands = [];
    readonly GoalCoin goal = new(new Emblem(MaterialIconKind.FlagVariant, Colour.Danger, 120)) { Place = new(2.5f * TileStep, 230) };
    readonly Emblem compassCanvasGroup = new(MaterialIconKind.CompassRose, Colour.Water, 110);
    readonly Label txtRandomTip = new(Theme.Type.Heading) { Place = new(0, -310), Wraps = false };
    readonly Queue<Surface> listLandHided = [];
    float txtCooldown, showLandDuration;

    public WorldMapLoadingScreenManager()
    {
        Fill = true;
        Catches = true;
        On = false;
        Add(new Picture(MapVisualShapeParams.DeepSea) { Fill = true }, new Surface(static size => new SeaArt(size)));
        for (int i = 0; i < Tiles; i++)
        {
            lands.Add(Add(new Surface(static size => new ScrapFace(size, 0))
            {
                Anchor = Anchor.Centre, Size = new(250, 210), Place = new((i - (Tiles - 1) / 2f) * TileStep, i % 2 == 0 ? -30 : 60),
            }));
        }
        Add(goal, compassCanvasGroup, txtRandomTip);
    }

    /// <summary>Repeats the action until it succeeds, at most once per frame.</summary>
    /// <param name="onFail">Called for each failed attempt.</param>
    /// <param name="completed">Called once, just before the screen closes.</param>
    public void Show(Func<Task> action, Action<Exception> onFail, Action completed)
    {
        StopRoutines();
        Tweens.Kill(this);
        (On, Alpha) = (true, 1);
        OnShow();
        StartRoutine(Load(action, onFail, completed));
    }

    protected override void OnUpdate()
    {
        if ((showLandDuration -= Clock.Delta) > 0 || !listLandHided.TryDequeue(out var land)) return;
        showLandDuration = .08f + .08f * Chance.Looks.NextSingle();
        ShowLand(land);
    }

    static void ShowLand(Surface land) => land.TweenScale(1, Growing).Ease(Eases.OutBack);

    void OnShow()
    {
        listLandHided.Clear();
        foreach (var (i, land) in lands.Index())
        {
            int map = i == 0 ? 0 : FirstMap + (i - 1) * MapsOfLand + Chance.Looks.Next(MapsOfLand);
            Tweens.Kill(land);
            land.Scale = new(1, 0);
            land.Show(size => new ScrapFace(size, map));
            listLandHided.Enqueue(land);
        }
        (compassCanvasGroup.Alpha, compassCanvasGroup.Place) = (0, new(0, -250));
        compassCanvasGroup.TweenPlaceY(-215, .5);
        compassCanvasGroup.TweenAlpha(1, .4);
        goal.ShowCoin(true);
        SetRandomTip();
    }

    IEnumerator<Wait> Load(Func<Task> action, Action<Exception> onFail, Action completed)
    {
        double earliest = Clock.Time + float.Lerp(fakeDuration.Least, fakeDuration.Most, Chance.Looks.NextSingle());
        for (var attempt = Attempt(); !attempt.IsCompletedSuccessfully || Clock.Time < earliest;)
        {
            yield return Wait.NextFrame;
            if ((txtCooldown += Clock.Delta) >= 1) SetRandomTip();
            if (attempt.Exception is not { } failure) continue;
            SetTip("generate_map_failed");
            onFail(failure.GetBaseException());
            attempt = Attempt();
        }
        SetTip("finish_generate_map");
        yield return Wait.Seconds(Closing);
        this.TweenAlpha(0, Timing.Panel.Seconds).OnCompleted(() => On = false);
        completed();

        async Task Attempt() => await action();
    }

    void SetRandomTip() => SetTip(ListRandomTip[Chance.Looks.Next(ListRandomTip.Length)]);

    void SetTip(string entry) => (txtRandomTip.Text, txtCooldown) = (Texts.General(entry), 0);
}
