using System.Globalization;
using Newtonsoft.Json.Converters;

namespace Mythloom.Game.Config;

/// <summary>"24-12-2025": midnight of a day, in UTC.</summary>
public class CustomDateTimeConverter : IsoDateTimeConverter
{
    public CustomDateTimeConverter()
    {
        DateTimeFormat = "dd-MM-yyyy";
        DateTimeStyles = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
    }
}
