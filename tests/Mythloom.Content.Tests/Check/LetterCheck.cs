using System.Text;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

/// <summary>Finds characters that the fonts of the game lack. The system's fonts would draw them, differently on each machine or not at all.</summary>
public static class LetterCheck
{
    public static IEnumerable<string> Run() =>
        from language in GameSettingConfig.ListSupportedLanguage
        let known = KnownTo(language.Key)
        from file in ContentFiles.Names($"texts/{language.Key}/", ".csv")
        let strange = string.Concat((ContentFiles.ReadText($"texts/{language.Key}/{file}.csv") + language.Value).EnumerateRunes().Distinct()
            .Where(rune => !known(rune)))
        where strange != ""
        select $"texts/{language.Key}/{file}.csv: the fonts lack {strange}. Other words do, or \"fonts/make.py\" adds the characters of Asian languages";

    static Func<Rune, bool> KnownTo(string language)
    {
        var latin = Fonts.Find(FontWeight.Medium);
        var own = LanguageFonts.FacesOf(language);
        return rune => Rune.IsControl(rune) || Fonts.Has(latin, rune.Value) || own.Length > 0 && own.All(face => face != null && Fonts.Has(face, rune.Value));
    }
}
