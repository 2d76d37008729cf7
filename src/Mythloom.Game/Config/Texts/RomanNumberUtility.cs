namespace Mythloom.Game.Config;

public static class RomanNumberUtility
{
    public static string IntToRoman(int number) => NumberUtility.IntToRoman(number);
}
