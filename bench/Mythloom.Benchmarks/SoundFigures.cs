using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Tests.Screens;
using Mythloom.Tests.Sound;

namespace Mythloom.Benchmarks;

/// <summary>Renders every short sound, every piece of music and a whole played run to files, and prints how each would be heard.</summary>
static class SoundFigures
{
    /// <summary>Pieces are saved with the first seconds of their next round, in which a fault at the seam can be heard.</summary>
    const int SecondRound = 10;

    /// <summary>Seconds that are long enough to be taken for the end of the music if they are too quiet.</summary>
    const int Stretch = 6;

    /// <summary>Seconds that the run's result is listened to.</summary>
    const double AtResult = 5;

    const int Hero = 17;

    /// <summary>Seconds in which a sound must assert itself against the music.</summary>
    const double Moment = .4;

    /// <summary>By how many decibels a sound should be louder than the music at the same moment.</summary>
    static readonly (string Cue, double Goal)[] Balance =
        [("attack_light", 6), ("attack_heavy", 6), ("hurt", 2), ("block", 2), ("hit_on_block", 2), ("card_draw", -3)];

    /// <param name="choice">Any of "cues", "music", "run" and names of pieces, and the folder to save in.</param>
    public static bool Run(string[] choice)
    {
        // A sound with a mistake would be missing below.
        string[] mistakes = [.. Sounds.Check()];
        foreach (string mistake in mistakes) Console.WriteLine(mistake);
        string[] pieces = [.. choice.Intersect(Sounds.MusicNames)];
        Dictionary<string, Action<string>> parts = new()
        {
            ["cues"] = RenderCues, ["music"] = folder => RenderMusic(Sounds.MusicNames, folder), ["run"] = PlayRun,
        };
        string folder = Path.GetFullPath(choice.Except(parts.Keys).Except(pieces).FirstOrDefault() ?? Path.Combine(AppContext.BaseDirectory, "sounds"));
        Console.WriteLine($"The sounds are saved in {folder}.");
        RenderMusic(pieces, folder);
        bool isAll = pieces.Length == 0 && !choice.Intersect(parts.Keys).Any();
        foreach (var (name, render) in parts)
            if (isAll || choice.Contains(name))
                render(folder);
        return mistakes.Length == 0 && !Report.IsAnyMissed;
    }

    static void RenderCues(string folder)
    {
        foreach (string name in Sounds.CueNames.Order())
        {
            var takes = Sounds.Cue(name).Select(Samples).ToList();
            foreach (var (i, take) in takes.Index()) WaveFile.Save(Path.Combine(folder, "cues", $"{name}_{i + 1}.wav"), take);
            Report.Under($"{name}, {new Hearing(takes[0]).Loudest:0.0} LUFS, peak", takes.Max(static take => new Hearing(take).Peak), -1, "dBTP");
        }
    }

    static void RenderMusic(IEnumerable<string> names, string folder)
    {
        foreach (string name in names.Order())
        {
            float[] round = Samples(Sounds.Music(name)!);
            WaveFile.Save(Path.Combine(folder, "music", $"{name}.wav"), [.. round, .. round.Take(SecondRound * SoundRecorder.Rate * 2)]);
            Hearing heard = new(round);
            Spectrum pitches = new(round);
            pitches.Save(Path.Combine(folder, "music", $"{name}.png"));
            double seconds = round.Length / 2.0 / SoundRecorder.Rate;
            double quietest = Enumerable.Range(0, (int)(seconds - Stretch)).Min(start => heard.Between(start, start + Stretch));
            Console.WriteLine($"{name}, {seconds:0} s, {heard.Loudness:0.0} LUFS, {heard.Peak:0.0} dBTP, {pitches.Share(0, 200):0} % below 200 Hz, "
                + $"{pitches.Share(1000, 4000):0} % from 1 to 4 kHz");
            Report.Under($"  its quietest {Stretch} seconds below the whole", heard.Loudness - quietest, 7, "dB");
        }
    }

    static void PlayRun(string folder)
    {
        var (mix, started) = Record(effects: 1, music: 1);
        Hearing full = new(mix), usual = new(Record(effects: .5f, music: .5f).Pairs);
        Hearing effects = new(Record(effects: 1, music: 0).Pairs), music = new(Record(effects: 0, music: 1).Pairs);
        WaveFile.Save(Path.Combine(folder, "run.wav"), mix);

        var pieces = started.Where(static sound => sound.Group == SoundGroup.Music).Select(static sound => $"{sound.Name} at {sound.At:0} s");
        Console.WriteLine($"A run with {string.Join(", ", pieces)}");
        Report.Near($"its loudness at half volume ({usual.Peak:0.0} dBTP)", usual.Loudness, -23, 1, "LUFS");
        Report.Near("at full volume", full.Loudness, -17, 1, "LUFS");
        Report.Under("their highest peak", full.Peak, -1, "dBTP");
        Report.Print("effects alone", effects.Loudness, "LUFS");
        Report.Print("music alone", music.Loudness, "LUFS");
        var (silence, end) = music.LongestBelow(-45);
        Report.Under($"longest time without music, until second {end:0}", silence, 1, "s");
        foreach (var (cue, goal) in Balance)
        {
            double alone = new Hearing(Samples(Sounds.Cue(cue)[0])).Stroke + 20 * Math.Log10(Mixer.Boost);
            var moments = started.Where(sound => sound.Name == cue).Select(sound => alone - music.Between(sound.At, sound.At + Moment)).Order().ToList();
            if (moments.Count > 0) Report.Near($"{cue} over the music, {moments.Count} times", moments[moments.Count / 2], goal, 2, "dB");
            else Console.WriteLine($"{cue} was not played.");
        }
        foreach (string attack in (string[])["attack_light", "attack_heavy"]) MeasureBlow(attack, started);
        var frames = started.GroupBy(static sound => sound.At).OrderByDescending(static frame => frame.Count()).ToList();
        Report.Under($"most sounds started in one frame ({string.Join(", ", frames[0].Select(static sound => sound.Name))})", frames[0].Count(), 4, "sounds");
        var together = frames.Where(static frame => frame.Count() > 1)
            .CountBy(static frame => string.Join(" + ", frame.Select(static sound => sound.Name).Order()));
        foreach (var (names, times) in together.OrderByDescending(static pair => pair.Value).Take(8))
            Report.Print($"started together: {names}", times, "times");
    }

    /// <summary>The blow within the sound of an attack must be heard when the game shows the hit, or it sounds like two.</summary>
    static void MeasureBlow(string attack, IReadOnlyList<HeardSound> started)
    {
        float[] samples = Samples(Sounds.Cue(attack)[0]);
        double blow = Array.IndexOf(samples, samples.Max()) / 2.0 / SoundRecorder.Rate;
        var hits = started.Where(static sound => sound.Name is "hurt" or "hit_on_block" or "block_broken").Select(static sound => sound.At).ToList();
        var delays = started.Where(sound => sound.Name == attack)
            .Select(sound => hits.Find(hit => hit > sound.At) - sound.At + sound.From).Where(static delay => delay > 0).Order().ToList();
        if (delays.Count > 0) Report.Near($"blow of {attack} after the hit is shown", 1000 * (blow - delays[delays.Count / 2]), 0, 20, "ms");
    }

    /// <summary>Plays the same run each time, with these volumes.</summary>
    static (IReadOnlyList<float> Pairs, IReadOnlyList<HeardSound> Started) Record(float effects, float music)
    {
        using SoundRecorder recorder = new();
        using StartedGame game = new();
        game.EnterHome();
        DataInventoryAPI.AddItems([Item.Shard(Hero, 9000)]);
        DataInventoryAPI.EnhanceAllHero();
        game.BeginRun(hero: Hero);
        Mixer.SetDecibels(SoundGroup.Effects, Mixer.ToDecibels(effects));
        Mixer.SetDecibels(SoundGroup.Music, Mixer.ToDecibels(music));
        recorder.Listen(game.Stage);
        PointerPlayer player = new(game) { Favourite = StageEventType.Merchant };
        player.PlayUntil(() => PointerPlayer.IsAtResult);
        game.Stage.Run(AtResult);
        return (recorder.Pairs, recorder.Started);
    }

    static float[] Samples(Clip clip)
    {
        clip.Render();
        return [.. clip.Samples!.Unpack().Select(static sample => sample / 32768f)];
    }
}
