namespace Mythloom.Engine;

/// <summary>
/// What Turkish hangs on a number follows how the number sounds: "2’si", "5’i", "6’sı", "10’u". Texts hold it as it is behind a 2 (iki), and it is changed to
/// suit.
/// </summary>
static class TurkishSuffix
{
    const string Vowels = "aeıioöuü", Voiceless = "fstkçşhp";

    static readonly string[] Ones = ["sıfır", "bir", "iki", "üç", "dört", "beş", "altı", "yedi", "sekiz", "dokuz"];
    static readonly string[] Tens = ["yüz", "on", "yirmi", "otuz", "kırk", "elli", "altmış", "yetmiş", "seksen", "doksan"];

    /// <param name="number">Written in digits. Behind anything else, the suffix stays as it is.</param>
    /// <param name="suffix">As it is behind a 2.</param>
    public static string Behind(string number, string suffix)
    {
        string word = LastWord(number);
        char last = word[^1], vowel = word.Last(Vowels.Contains);
        // Two vowels don't meet: "iki" needs the s of "si", "bir" doesn't.
        if (!Vowels.Contains(last) && suffix is ['s' or 'y' or 'n', 'i' or 'e', ..]) suffix = suffix[1..];
        if (Voiceless.Contains(last) && suffix is ['d', ..]) suffix = 't' + suffix[1..];
        return string.Concat(suffix.Select(letter => !Vowels.Contains(letter) ? letter : vowel = letter == 'e' ? Open(vowel) : Close(vowel)));
    }

    static string LastWord(string number)
    {
        string digits = new([.. number.Where(char.IsAsciiDigit)]);
        if (digits.Length == 0) digits = "2";
        int value = digits[^1] - '0';
        if (value > 0 || digits.Length == 1) return Ones[value];
        return digits.EndsWith("000") ? "bin" : Tens[digits[^2] - '0'];
    }

    static char Open(char before) => "aıou".Contains(before) ? 'a' : 'e';

    static char Close(char before) => before switch { 'a' or 'ı' => 'ı', 'e' or 'i' => 'i', 'o' or 'u' => 'u', _ => 'ü' };
}
