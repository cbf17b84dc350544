namespace Formats;

/// <summary>
/// A layered animation as its file holds it: markers on a timeline of 30 frames a second, and layers from back to
/// front.
/// </summary>
public sealed class AnimationFile
{
    public const string Version = "Qv1.21 ";

    // The numbers of a key that each record type stores.
    static readonly int[] Flat = [0, 1, 4, 5, 8, 9], Spatial = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11];
    static readonly int[] Grains = Spatial[..11], Words = Spatial[..6];

    const int SmallestMarker = 9, SmallestLayer = 28;

    public int LastFrame;
    public AnimationMarker[] Markers = [];
    public AnimationLayer[] Layers = [];

    public static AnimationFile Read(byte[] bytes) => Read(new Qv.BinaryReader(bytes));

    /// <summary>
    /// Reads an animation at the reader's position. Damaged input ends in an <see cref="InvalidDataException"/> or in
    /// the reader's own error.
    /// </summary>
    public static AnimationFile Read(Qv.BinaryReader reader)
    {
        reader.GetStringAscii();
        var file = new AnimationFile { LastFrame = reader.GetInt() };
        file.Markers = new AnimationMarker[reader.GetCount(SmallestMarker)];
        var names = new HashSet<string>();
        for (var i = 0; i < file.Markers.Length; i++)
        {
            var marker = file.Markers[i] = new(reader.GetStringAscii(), reader.GetInt(), reader.GetInt());
            if (!names.Add(marker.Name))
                throw new InvalidDataException($"the marker {marker.Name} stands twice in an animation");
        }
        file.Layers = new AnimationLayer[reader.GetCount(SmallestLayer)];
        for (var i = 0; i < file.Layers.Length; i++) file.Layers[i] = ReadLayer(reader);
        return file;
    }

    public byte[] Write()
    {
        var to = new Qv.BinaryBuilder();
        to.AddAscii(Version);
        to.Add(LastFrame);
        to.Add(Markers.Length);
        foreach (var marker in Markers)
        {
            to.AddAscii(marker.Name);
            to.Add(marker.StartFrame);
            to.Add(marker.EndFrame);
        }
        to.Add(Layers.Length);
        foreach (var layer in Layers) WriteLayer(to, layer);
        return to.GetArray();
    }

    static AnimationLayer ReadLayer(Qv.BinaryReader from)
    {
        var layer = new AnimationLayer
        {
            Name = from.GetStringAscii(),
            InFrame = from.GetInt(),
            OutFrame = from.GetInt(),
            Sprite = from.GetStringAscii(),
            Width = from.GetFloat(),
            Height = from.GetFloat(),
            Blend = from.GetByte(),
            AnimeSize = from.GetShort(),
            AnimeFrames = from.GetShort(),
        };
        var count = from.GetInt();
        layer.Kind = (AnimationLayerKind)from.GetByte();
        if (layer.Kind > AnimationLayerKind.Number)
            throw new InvalidDataException($"the layer {layer.Name} has the unknown kind {(int)layer.Kind}");
        ReadExtras(from, layer);
        var (numbers, tail) = KeyForm(layer.Kind);
        if (count < 0 || count > from.Left / (6 + 4 * numbers.Length + tail))
            throw new InvalidDataException($"the layer {layer.Name} claims {count} keys, more than the file holds");
        layer.Keys = new AnimationKey[count];
        foreach (ref var key in layer.Keys.AsSpan())
        {
            key.Frame = from.GetShort();
            key.Color = from.GetUint();
            var row = AnimationKey.Numbers(ref key);
            foreach (var i in numbers) row[i] = from.GetFloat();
            if (tail == 4) key.Color2 = from.GetUint();
            if (tail == 2) key.Color2 = (uint)from.GetShort();
        }
        return layer;
    }

    static void WriteLayer(Qv.BinaryBuilder to, AnimationLayer layer)
    {
        to.AddAscii(layer.Name);
        to.Add(layer.InFrame);
        to.Add(layer.OutFrame);
        to.AddAscii(layer.Sprite);
        to.Add(layer.Width);
        to.Add(layer.Height);
        to.Add(layer.Blend);
        to.Add(layer.AnimeSize);
        to.Add(layer.AnimeFrames);
        to.Add(layer.Keys.Length);
        to.Add((byte)layer.Kind);
        WriteExtras(to, layer);
        var (numbers, tail) = KeyForm(layer.Kind);
        foreach (ref var key in layer.Keys.AsSpan())
        {
            to.Add(key.Frame);
            to.Add(key.Color);
            var row = AnimationKey.Numbers(ref key);
            foreach (var i in numbers) to.Add(row[i]);
            if (tail == 4) to.Add(key.Color2);
            if (tail == 2) to.Add((short)key.Color2);
        }
    }

    // Which numbers a kind's keys store, and how many bytes of a second colour or a rotation follow them.
    static (int[] Numbers, int Tail) KeyForm(AnimationLayerKind kind) => kind switch
    {
        AnimationLayerKind.Sprite3d or AnimationLayerKind.Text3d => (Spatial, 0),
        AnimationLayerKind.Particle => (Grains, 4),
        AnimationLayerKind.Particle3d => (Spatial, 4),
        AnimationLayerKind.Text => (Words, 2),
        _ => (Flat, 0),
    };

    static void ReadExtras(Qv.BinaryReader from, AnimationLayer layer)
    {
        switch (layer.Kind)
        {
            case AnimationLayerKind.Sprite3d:
                layer.DepthTestOff = from.GetBool();
                break;
            case AnimationLayerKind.Particle:
                ReadRing(from, layer);
                layer.Fade = from.GetByte();
                break;
            case AnimationLayerKind.Particle3d:
                ReadRing(from, layer);
                layer.GravityX = from.GetFloat();
                layer.GravityY = from.GetFloat();
                layer.GravityZ = from.GetFloat();
                layer.FadeRate = from.GetFloat();
                break;
            case AnimationLayerKind.Text or AnimationLayerKind.Text3d:
                if (layer.Kind == AnimationLayerKind.Text3d) layer.DepthTestOff = from.GetBool();
                layer.Align = from.GetByte();
                layer.Outline = from.GetFloat();
                layer.OutlineColor = from.GetUint();
                break;
            case AnimationLayerKind.Number:
                layer.RightAligned = from.GetBool();
                layer.Digits = from.GetByte();
                break;
        }
    }

    static void ReadRing(Qv.BinaryReader from, AnimationLayer layer)
    {
        layer.RingSize = from.GetInt();
        if (layer.RingSize is < 0 or > 0x10000)
            throw new InvalidDataException($"the layer {layer.Name} wants {layer.RingSize} particles at once");
        from.GetInt(); // a word without a meaning
        layer.ParticleTexture = from.GetByte();
    }

    static void WriteExtras(Qv.BinaryBuilder to, AnimationLayer layer)
    {
        switch (layer.Kind)
        {
            case AnimationLayerKind.Sprite3d:
                to.Add(layer.DepthTestOff);
                break;
            case AnimationLayerKind.Particle:
                WriteRing(to, layer);
                to.Add(layer.Fade);
                break;
            case AnimationLayerKind.Particle3d:
                WriteRing(to, layer);
                foreach (var number in (ReadOnlySpan<float>)
                [
                    layer.GravityX, layer.GravityY, layer.GravityZ, layer.FadeRate,
                ])
                    to.Add(number);
                break;
            case AnimationLayerKind.Text or AnimationLayerKind.Text3d:
                if (layer.Kind == AnimationLayerKind.Text3d) to.Add(layer.DepthTestOff);
                to.Add(layer.Align);
                to.Add(layer.Outline);
                to.Add(layer.OutlineColor);
                break;
            case AnimationLayerKind.Number:
                to.Add(layer.RightAligned);
                to.Add(layer.Digits);
                break;
        }
    }

    static void WriteRing(Qv.BinaryBuilder to, AnimationLayer layer)
    {
        to.Add(layer.RingSize);
        to.Add(0);
        to.Add(layer.ParticleTexture);
    }
}
