using SkiaSharp;

namespace Mythloom.Tests.Look;

public class PuppetTests
{
    [Fact]
    public void EveryPuppetStandsOnTheStageAndFalls()
    {
        Assert.NotEmpty(Puppets.Names);
        foreach (string name in Puppets.Names)
        {
            var puppet = Puppets.Read(name);
            var standing = puppet.Bounds(puppet.NewPose());
            Assert.True(standing is { Height: > 200, Bottom: < 40 }, $"{name} stands at {standing}");
            Assert.True(puppet.HasPose("idle") && puppet.HasPose("attack") && puppet.HasPose("hurt"), name);
            if (puppet.HasPose("death")) Assert.True(puppet.Bounds(puppet.Pose("death")).Bottom < 40, $"{name} falls through the floor");
        }
    }

    [Theory]
    [InlineData("""{"face": "0,0,9", "coat": "red"}""", "coat")]
    [InlineData("""{"face": "0,0,9", "bones": {"root": "- 0,0"}, "parts": [{"dye": "#FF0000", "cut": "0,0 9,0 o,9"}]}""", "parts[0]")]
    [InlineData("""{"face": "0,0,9", "bones": {"root": "- 0,0"}, "parts": [{"dye": "rot", "cut": "0,0 9,0 9,9"}]}""", "rot")]
    [InlineData("""{"face": "0,0,9", "bones": {"root": "- 0,0"}, "poses": {"idle": {"hand": 3}}}""", "hand")]
    public void ATypingErrorIsToldWithItsFileAndField(string file, string field)
    {
        using var content = new OtherContent(("figures/odd.json", file));
        var failure = Assert.Throws<FormatException>(() => Puppets.Read("odd"));
        Assert.Contains("figures/odd.json", failure.Message);
        Assert.Contains(field, failure.Message);
    }

    [Fact]
    public void TheSecondFrameCopiesWhatTheFirstOnePainted()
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
}
