using Mythloom.Game.Config;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.DungeonMap;

/// <summary>Asks whether to abandon the attempt, and shows how many attempts are left.</summary>
public sealed class AbandonDungeonConfirmationPopup : ConfirmationPopup
{
    readonly Label textRemainingAttempts;

    public AbandonDungeonConfirmationPopup() : base("dungeon_abandon_title", "dungeon_abandon_question") =>
        textRemainingAttempts = AddLine(new(Theme.Type.Strong with { Size = 26 }));

    public AbandonDungeonConfirmationPopup SetRemainingAttempts(int attempt)
    {
        var gold = Colour.Gold;
        textRemainingAttempts.Text = attempt < 1
            ? Texts.General("close_dungeon_noti")
            : Texts.General("dungeon_remaining_attempts", attempt, $"{gold.Red:X2}{gold.Green:X2}{gold.Blue:X2}{gold.Alpha:X2}");
        return this;
    }
}
