using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Run;

/// <summary>The hero's portrait and health. Between battles they follow the saved run; during a battle they are set by it.</summary>
public sealed class PlayerInfomationUIContainer : Node
{
    const double Lingering = .3, Flowing = .35;

    readonly Bar healthBar = new(Colour.Health) { Anchor = Anchor.TopLeft, Place = new(114, -18), Size = new(228, 32) };
    readonly List<IDisposable> _following = [];
    float _maxHp = 1, _currentHp;

    public PlayerInfomationUIContainer()
    {
        Add(healthBar, icon);
        var meaning = healthBar.Add(LinkKeywordTooltipTrigger.OpeningBelow());
        meaning.InitData(TooltipData.Keyword("health"));
    }

    public PlayerAvatarUIManager icon { get; } = new() { Anchor = Anchor.TopLeft, Pivot = Anchor.Centre, Place = new(58, -46) };

    /// <summary>The displayed text.</summary>
    [UnusedByGame]
    public string txtHealth => healthBar.Text;

    static bool IsInCombat => GameManager.GameState == GameState.Combat;

    static float SavedHealth => DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER);

    static float SavedMost => DataAPIController.GetData<float>(DataPath.CHARACTER_SOUL_STAT, StatType.MaxHP);

    public void Init()
    {
        foreach (string path in new[] { DataPath.CURRENT_HP_DATA_CHARACTER, DataPath.CHARACTER_SOUL_STAT, DataPath.PLAYER_CHARACTER_ID })
            _following.Add(DataTrigger.RegisterValueChange(path, _ => Refresh()));
        GameManager.OnGameModeChange += Refresh;
        SetMaxHP(SavedMost, SavedHealth);
        Refresh();
    }

    public void Dispose()
    {
        _following.ForEach(static handle => handle.Dispose());
        _following.Clear();
        GameManager.OnGameModeChange -= Refresh;
    }

    public void Refresh()
    {
        // The change that ends the run still reaches this listener after it was removed.
        if (_following.Count == 0) return;
        icon.Init(DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID));
        if (IsInCombat) return;
        _maxHp = ShownPoints.Of(SavedMost);
        OnHpChanged(SavedHealth);
    }

    public void OnHpChanged(float value)
    {
        float before = _currentHp;
        _currentHp = ShownPoints.Of(Math.Min(value, _maxHp));
        if (value < before && _currentHp < before) icon.PlayGetHit();
        Write();
        Tweens.Kill(healthBar);
        if (Share < healthBar.Value) healthBar.Value = Share;
        else Tweens.To(healthBar, static bar => bar.Value, static (bar, share) => bar.Value = share, Share, Flowing).OnRealTime();
        Tweens.To(healthBar, static bar => bar.Before, static (bar, share) => bar.Before = share, Share, Flowing).Delay(Lingering).OnRealTime();
    }

    /// <summary>Sets the values without an animation.</summary>
    public void SetMaxHP(float maxHp, float currentHP)
    {
        (_maxHp, _currentHp) = (ShownPoints.Of(maxHp), ShownPoints.Of(Math.Min(currentHP, maxHp)));
        Tweens.Kill(healthBar);
        healthBar.Value = healthBar.Before = Share;
        Write();
    }

    public void ResetHP(float maxHP) => SetMaxHP(maxHP, _currentHp);

    float Share => _maxHp > 0 ? _currentHp / _maxHp : 0;

    void Write() => healthBar.Text = $"{_currentHp}/{_maxHp}";
}
