using Mythloom.Game.Config;
using SkiaSharp;

namespace Mythloom.Tests.Look;

public class PuppetTests
{
    /// <summary>A square body, 100 wide, with a smaller square on another bone in front of it.</summary>
    const string Plain = """
        {
          "face": "0,0,9", "dyes": {"cloth": "#FF0000", "trim": "#FF0000"}, "bones": {"root": "- 0,0", "hand": "root 0,0"},
          "parts": [{"bone": "root", "cut": "0,0! 100,0! 100,100! 0,100!"}, {"bone": "hand", "dye": "trim", "cut": "0,0! 40,0! 40,40! 0,40!"}]
        }
        """;

    [Fact]
    public void Every_puppet_stands_on_the_stage_and_falls()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var fighters = ConfigController.ConfigCharacterSkin.Records.Select(skin => skin.animAssetPath).ToHashSet();
        Assert.Subset(Puppets.Names.ToHashSet(), fighters);
        foreach (string name in Puppets.Names)
        {
            var puppet = Puppets.Read(name);
            var standing = puppet.Bounds(puppet.NewPose());
            Assert.True(standing is { Height: > 200, Bottom: < 40 }, $"{name} stands at {standing}");
            bool isScenery = name.StartsWith("scene_");
            Assert.True(puppet.HasPose("idle") && (isScenery || (puppet.HasPose("attack") && puppet.HasPose("hurt"))), name);
            Assert.True(puppet.HasPose("death") || !fighters.Contains(name), $"{name} dies standing up");
            if (puppet.HasPose("death")) Assert.True(puppet.Bounds(puppet.Pose("death")).Bottom < 40, $"{name} falls through the floor");
        }
    }

    [Theory]
    [InlineData("""{"face": "0,0,9", "coat": "red"}""", "coat")]
    [InlineData("""{"face": "0,0,9", "bones": {"root": "- 0,0"}, "parts": [{"dye": "#FF0000", "cut": "0,0 9,0 o,9"}]}""", "parts[0]")]
    [InlineData("""{"face": "0,0,9", "bones": {"root": "- 0,0"}, "parts": [{"dye": "rot", "cut": "0,0 9,0 9,9"}]}""", "rot")]
    [InlineData("""{"face": "0,0,9", "bones": {"root": "- 0,0"}, "poses": {"idle": {"hand": 3}}}""", "hand")]
    [InlineData("""{"base": "nobody"}""", "nobody")]
    [InlineData("""{"base": "odd"}""", "variant itself")]
    [InlineData("""{"base": "plain", "parts": [{"bone": "tail", "cut": "0,0 9,0 9,9"}]}""", "tail")]
    [InlineData("""{"base": "plain", "without": ["hand cloth"]}""", "hand cloth")]
    [InlineData("""{"base": "plain", "scale": 1.2}""", "scale")]
    public void A_typing_error_is_told_with_its_file_and_field(string file, string field)
    {
        using var content = new OtherContent(("figures/odd.json", file), ("figures/plain.json", Plain));
        var failure = Assert.Throws<FormatException>(() => Puppets.Read("odd"));
        Assert.Contains("figures/odd.json", failure.Message);
        Assert.Contains(field, failure.Message);
    }

    [Fact]
    public void A_variant_changes_dyes_and_poses_and_paints_its_parts_beside_those_of_their_bone()
    {
        using var content = new OtherContent(("figures/plain.json", Plain), ("figures/plain_2.json", """
            {
              "base": "plain", "dyes": {"cloth": "#0000FF", "leaf": "#00FF00"}, "poses": {"hurt": {"x": 30}},
              "parts": [
                {"bone": "root", "dye": "leaf", "cut": "0,0! 100,0! 100,40! 0,40!"},
                {"bone": "root", "behind": true, "dye": "leaf", "cut": "0,50! 150,50! 150,100! 0,100!"}
              ]
            }
            """));
        var puppet = Puppets.Read("plain_2");
        using var picture = new SKBitmap(160, 110);
        using (var canvas = new SKCanvas(picture)) puppet.Paint(canvas, puppet.NewPose());

        Assert.Equal(30, puppet.Pose("hurt").X);
        Assert.Equal(["red", "green", "blue", "green"], [Strongest(20, 20), Strongest(70, 20), Strongest(50, 75), Strongest(128, 75)]);

        string Strongest(int x, int y) => picture.GetPixel(x, y).Hue switch { > 60 and < 180 => "green", >= 180 and < 300 => "blue", _ => "red" };
    }

    [Fact]
    public void A_variant_leaves_parts_out_and_hangs_others_on_a_bone_of_its_own()
    {
        using var content = new OtherContent(
            ("figures/plain.json", Plain.Replace("\"parts\"", "\"poses\": {\"attack\": {\"root\": 90}}, \"parts\"")), ("figures/plain_2.json", """
            {
              "base": "plain", "without": ["hand trim"], "bones": {"wing": "root 0,0"}, "poses": {"attack": {"wing": -90}},
              "parts": [{"bone": "wing", "beside": "root", "behind": true, "dye": "cloth", "cut": "50,0! 200,0! 200,20! 50,20!"}]
            }
            """));
        var puppet = Puppets.Read("plain_2");

        Assert.Equal(["wing", "root"], puppet.Pieces.Select(piece => piece.Bone == 2 ? "wing" : "root"));
        // The base's quarter turn remains, and the wing's own one takes it back.
        var struck = puppet.Bounds(puppet.Pose("attack"));
        Assert.True(struck is { Left: < -100, Right: > 200 }, $"{struck}");
    }

    [Fact]
    public void A_puppet_can_stand_in_one_of_its_poses_and_move_from_there()
    {
        using var content = new OtherContent(("figures/plain.json", Plain.Replace("\"parts\"", """
            "poses": {"calm": {"root": 90, "x": 7}, "attack": {"root": 90}}, "parts"
            """)));
        var puppet = Puppets.Read("plain");
        var calm = puppet.Standing("calm");

        Assert.Same(calm, puppet.Standing("calm"));
        Assert.Same(puppet, puppet.Standing("asleep"));
        // A square beside its bone turns once to the left, and in the attack once more upwards.
        const float ink = PuppetInk.Width / 2;
        var (standing, striking) = (calm.Bounds(calm.NewPose()), calm.Bounds(calm.Pose("attack")));
        Assert.Equal(7 + ink, standing.Right, .1f);
        Assert.Equal(-ink, standing.Top, .1f);
        Assert.Equal(-100 - ink, striking.Top, .1f);
    }

    [Fact]
    public void The_second_frame_copies_what_the_first_one_painted()
    {
        Artworks.OnDemand = true;
        try
        {
            var puppet = Puppets.Read("atalanta");
            using var first = Picture();
            using var second = Picture();
            Assert.Equal(first.Bytes, second.Bytes);
            Assert.True(first.GetPixel(200, 300).Alpha > 0);

            using var canvas = new SKCanvas(second);
            var pose = puppet.NewPose();
            long before = GC.GetAllocatedBytesForCurrentThread();
            puppet.Draw(canvas, pose);
            Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

            SKBitmap Picture()
            {
                var bitmap = new SKBitmap(400, 520);
                using var canvas = new SKCanvas(bitmap);
                canvas.Translate(200, 500);
                puppet.Draw(canvas, puppet.NewPose());
                return bitmap;
            }
        }
        finally
        {
            Artworks.OnDemand = false;
        }
    }

    [Theory]
    [InlineData("draugr", "a cape", 1)]
    [InlineData("momotaro", "a flag", -1)]
    public void What_hangs_and_what_stands_up_trails_behind_a_leap(string figure, string what, int direction)
    {
        var puppet = Puppets.Find(figure)!;
        PuppetSwing swing = new(puppet);
        var pose = puppet.NewPose();
        for (int i = 0; i < 9; i++)
        {
            pose.Clear();
            swing.Apply(pose, x: 30 * i, seconds: 1 / 60f);
        }
        float turn = pose.Turns[puppet.Hanging[^1]];
        Assert.True(turn * direction > 5, $"{what} turns by {turn} degrees");
    }

    [Fact]
    public void A_braid_follows_the_body_late_swings_past_it_once_and_comes_to_rest()
    {
        const float frame = 1 / 60f;
        var puppet = Puppets.Find("atalanta")!;
        int braid = puppet.Hanging[0];
        PuppetSwing swing = new(puppet);
        swing.Rest(puppet.NewPose());
        List<float> late = [];
        for (int i = 0; i < 60; i++)
        {
            var pose = puppet.NewPose();
            pose.Add(puppet.Pose("hurt"), 1);
            float whole = pose.Turns[braid];
            swing.Apply(pose, x: 0, frame);
            late.Add(pose.Turns[braid] - whole);
        }
        Assert.InRange(late[0], 40, 90);
        Assert.InRange(late.Min(), -20, -5);
        Assert.False(swing.IsMoving);
    }
}
