using Formats;

namespace FormatsTests;

public class AnimationFileTests
{
    static byte[] Write(params AnimationLayer[] layers) =>
        new AnimationFile { LastFrame = 5, Markers = [new("In", 0, 5)], Layers = layers }.Write();

    [Fact]
    public void FramesAndTurnsKeepTheirSign()
    {
        var key = new AnimationKey { Frame = -1, Color = 0x11223344, Color2 = unchecked((uint)-16384), XX = 1, YY = 2 };
        var layer = AnimationFile.Read(Write(new AnimationLayer { Name = "T", Kind = AnimationLayerKind.Text, Keys = [key] })).Layers[0];
        Assert.Equal(key, layer.Keys[0]);
    }

    [Fact]
    public void DamagedAnimationsAreRefused()
    {
        var good = Write(new AnimationLayer { Name = "A", Keys = new AnimationKey[2] });
        for (var length = 0; length < good.Length; length++)
            Assert.ThrowsAny<Exception>(() => AnimationFile.Read(good[..length]));

        static string Refuse(byte[] bytes) => Assert.Throws<InvalidDataException>(() => AnimationFile.Read(bytes)).Message;
        Assert.Contains("A has the unknown kind 11", Refuse(Write(new AnimationLayer { Name = "A", Kind = (AnimationLayerKind)11 })));
        Assert.Contains(
            "wants 70000 particles",
            Refuse(Write(new AnimationLayer { Name = "A", Kind = AnimationLayerKind.Particle, RingSize = 70000 })));
        Assert.Contains("In stands twice", Refuse(new AnimationFile { Markers = [new("In", 0, 1), new("In", 2, 3)] }.Write()));
        var many = good.ToArray();
        many[^65] = 99; // the number of keys, in front of the kind and two keys of 30 bytes
        Assert.Contains("claims 99", Refuse(many));
    }
}
