using Mythloom.Game.Config;
using Mythloom.Screens.Information;

namespace Mythloom.Spare;

/// <summary>Fills a fixed row of widgets with a hero's resistances and hides the unused ones.</summary>
public static class ResistanceExtensions
{
    extension(CharacterResistanceData)
    {
        public static void SetupElemental(IReadOnlyList<CharacterResistanceData> data, IReadOnlyList<HeroResistanceUIElement> elementalUIs)
        {
            foreach (var (i, widget) in elementalUIs.Index()) widget.On = i < data.Count;
            foreach (var (i, resistance) in data.Index())
            {
                if (i < elementalUIs.Count) elementalUIs[i].Init(resistance);
                else Log.Error("There are more element than 4");
            }
        }
    }
}
