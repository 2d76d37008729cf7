namespace Mythloom.Screens.Widgets;

/// <summary>
/// The moving water or lightning on a charged card. Some paintings fade into one another, because that costs much less than painting the movement itself.
/// </summary>
sealed class CardCharge : Node
{
    public const int Phases = 3;

    /// <summary>On a card that cannot be used, which is dark.</summary>
    const float DimmedAlpha = .4f;

    readonly CardFace _card;
    readonly Surface[] _phases = new Surface[Phases];
    readonly float _seconds;
    Ornament? _first;

    /// <param name="seconds">Time until the first painting comes again.</param>
    public CardCharge(CardFace card, float seconds)
    {
        (_card, _seconds) = (card, seconds);
        (Fill, Blocks) = (true, false);
    }

    /// <param name="paint">The painting of each phase.</param>
    public void Show(Func<int, Ornament> paint)
    {
        On = true;
        var first = paint(0);
        if (first == _first) return;
        _first = first;
        for (int i = 0; i < Phases; i++)
        {
            var painting = paint(i);
            if (_phases[i] is { } shown) shown.Show(_ => painting);
            else Add(_phases[i] = new Surface(_ => painting));
        }
        Move();
    }

    protected override void OnUpdate()
    {
        if (Ambience.IsMoving) Move();
    }

    void Move()
    {
        float turn = (float)(Clock.Time / _seconds % 1), light = _card.Darkness == CardDarkness.All ? DimmedAlpha : 1;
        for (int i = 0; i < Phases; i++) _phases[i].Alpha = light * (.5f + .5f * MathF.Cos(MathF.Tau * (turn - (float)i / Phases)));
    }
}
