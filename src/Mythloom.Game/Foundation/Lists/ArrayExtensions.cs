using Newtonsoft.Json;

namespace Mythloom.Game.Foundation;

[UnusedByGame]
public static class ArrayExtensions
{
    public static void Fill<T>(this T[] originalArray, T with) => Array.Fill(originalArray, with);

    public static void Fill<T>(this T[,] originalArray, T with)
    {
        for (int row = 0; row < originalArray.GetLength(0); row++)
        {
            for (int column = 0; column < originalArray.GetLength(1); column++) originalArray[row, column] = with;
        }
    }
}

[UnusedByGame]
public static class MicsUtility
{
    public static T? DeserializeJson<T>(string text) => JsonConvert.DeserializeObject<T>(text);
}
