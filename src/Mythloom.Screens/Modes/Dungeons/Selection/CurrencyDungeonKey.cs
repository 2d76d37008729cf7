using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>The number of keys, the maximum for free keys, and the time until the next one.</summary>
sealed class CurrencyDungeonKey : Row
{
    readonly Counter resourceUIHeader = new() { Name = "Keys" };
    readonly Label countdownTxt = new(Theme.Type.Strong) { Wraps = false };

    public CurrencyDungeonKey()
    {
        Anchor = Anchor.TopRight;
        Align = Anchor.Centre;
        Spacing = Space.Wide;
        Pivot = Anchor.Right;
        Place = new(-Space.Huge, -40);
        Add(countdownTxt, resourceUIHeader);
    }

    public static string Stock => $"{BigNumberVisualizer.ConvertCurrency(TotalDungeonKeyResourceUIProvider.Held)}/{DungeonGenerateKeyAPI.MaxKey}";

    static Item Key => Item.DungeonKey(DungeonGenerateKeyAPI.CURRENT_KEY_ID, 0);

    public void UpdateTime(float current, float full)
    {
        resourceUIHeader.Text = Stock;
        countdownTxt.Text = full <= 0 ? Texts.General("dungeon_key_fulled") : Texts.General("dungeon_key_filling_des", Time(current), Time(full));

        static string Time(float seconds) => TimerUtility.FloatToTimeString(Math.Max(seconds, 0), displayHours: true);
    }

    protected override void OnEnabled()
    {
        if (DataAPIController.IsModelNull) return;
        resourceUIHeader.ShowKind(Key);
        UpdateTime(DungeonGenerateKeyAPI.TIME_TO_REFILL_ONE_KEY, DungeonGenerateKeyAPI.TIME_TO_REFILL_FULL);
        DungeonGenerateKeyAPI.OnUpdateTime += UpdateTime;
    }

    protected override void OnDisabled() => DungeonGenerateKeyAPI.OnUpdateTime -= UpdateTime;
}
