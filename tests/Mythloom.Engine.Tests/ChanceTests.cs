namespace Mythloom.Tests.Engine;

public class ChanceTests
{
    /// <summary>Saves contain seeds and states. Changing these numbers would break all stored islands and dungeons.</summary>
    [Theory]
    [InlineData(0, "906 478 539 681 801 382")]
    [InlineData(42, "761 418 448 266 959 409")]
    [InlineData(-1, "393 273 140 338 619 994")]
    public void A_seed_gives_the_same_numbers_for_ever(int seed, string numbers)
    {
        var random = new SeededRandom(seed);
        Assert.Equal(numbers, string.Join(" ", Enumerable.Range(0, 6).Select(_ => random.Next(1000))));
    }

    [Fact]
    public void Every_draw_takes_one_step_also_when_there_is_nothing_to_choose()
    {
        var (random, counted) = (new SeededRandom(7), new SeededRandom(7));
        Assert.Equal(5, random.Next(5, 5));
        random.NextDouble();
        random.Next(int.MinValue, int.MaxValue);
        for (int i = 0; i < 3; i++) counted.Next(2);
        Assert.Equal(counted.State, random.State);

        var preview = random.Copy();
        int next = preview.Next(1000000);
        Assert.Equal(next, random.Next(1000000));
        random.State = counted.State;
        Assert.Equal(next, random.Next(1000000));
    }

    [Fact]
    public void A_run_with_the_same_number_repeats_everything()
    {
        static string Play()
        {
            using var game = new Headless(seed: 3);
            return $"{Chance.Range(0, 1000)} {Chance.Value} {Chance.Looks.Next(1000)} {Shuffler.Next(1000)} {RandomId.Next()}";
        }

        Assert.Equal(Play(), Play());
    }
}
