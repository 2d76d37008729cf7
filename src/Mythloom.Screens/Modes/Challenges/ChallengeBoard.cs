using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Challenges;

/// <summary>The board of a challenge with its name and a mark for each level. A locked one shows the unlock condition.</summary>
public sealed class ChallengeBoard : Node
{
    /// <summary>Sizes relative to the width.</summary>
    const float Tall = 1.92f, FootHeight = .36f, CordLength = .62f, KnotSide = .23f;

    readonly Surface bg;
    readonly Label txtName, txtLockDescription;
    readonly Node levelContainer;
    readonly Picture progressImage;
    readonly Seal lockObject;
    readonly List<LevelPoint> levels = [];

    public ChallengeBoard(float width)
    {
        (Size, Blocks) = (SizeFor(width), false);
        float foot = width * FootHeight, letters = width * .122f;
        var board = Add(new Node { Anchor = Anchor.Top, Size = Size - new Vector2(0, foot) });
        board.Add(bg = new Surface(static size => new BoardFace(size, null, Soul.None, true, false)));
        board.Add(txtName = new Label(Theme.Type.Carved(letters))
        {
            Anchor = Anchor.Bottom, Place = new(0, width * .065f), Size = new Vector2(.84f, BoardFace.NameHeight - .02f) * width,
            Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, letters),
        });
        board.Add(lockObject = new Seal(width * .12f, SealKind.Locked)
        {
            Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -width * BoardFace.CordHeight),
        });
        Add(txtLockDescription = new Label(Theme.Type.Note)
        {
            Anchor = Anchor.Bottom, Size = new(width, foot - Space.Small), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 18),
        });
        Add(levelContainer = new Node { Anchor = Anchor.Bottom, Place = new(0, foot / 2), Size = new(width * CordLength, width * .025f) });
        levelContainer.Add(new Picture(Colour.Haze) { Fill = true });
        levelContainer.Add(progressImage = new Picture(Colour.Gold) { Anchor = Anchor.Left });
    }

    /// <summary>The lit share of the cord.</summary>
    public float Progress { get; private set; }

    public static Vector2 SizeFor(float width) => new(width, width * Tall);

    public void Show(ChallengeData data)
    {
        var row = ChallengeLook.Challenge(data.challengeID);
        bool isLocked = data.state == ChallengeModeState.Locked;
        bool isMastered = data.challengeLevelDatas.TrueForAll(static level => level.state == ChallengeLevelState.Finished);
        bg.Show(size => new BoardFace(size, ResourceLoader.instance.GetChallengeBackground(row.idBG), Soul.OfClass(row.unlockClass), isLocked, isMastered));
        txtName.Style = txtName.Style with { Gradient = isLocked ? [Colour.Muted, Colour.Haze] : [row.nameTopColor, row.nameBotColor] };
        (txtName.Text, txtLockDescription.Text) = (row.Name, row.WhyLocked);
        lockObject.On = isLocked;
        txtLockDescription.On = isLocked;
        levelContainer.On = !isLocked;
        SetupProgress(data.challengeLevelDatas);
    }

    /// <summary>Lights the cord up to the first unfinished level.</summary>
    void SetupProgress(List<ChallengeLevelData> states)
    {
        float gaps = Math.Max(1, states.Count - 1);
        foreach (var (i, knot) in levels.Use(states.Count, () => levelContainer.Add(new LevelPoint(Width * KnotSide))))
        {
            knot.Place = new(((states.Count == 1 ? 1 : i / gaps) - .5f) * levelContainer.Width, 0);
            knot.Init(i + 1, states[i].state == ChallengeLevelState.Finished);
        }
        Progress = Math.Min(1, (states.FindLastIndex(static level => level.state == ChallengeLevelState.Finished) + 1) / gaps);
        progressImage.Size = levelContainer.Size * new Vector2(Progress, 1);
    }
}
