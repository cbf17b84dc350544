using System.Numerics;
using Formats;

namespace Engine;

/// <summary>
/// Shows a skeleton figure and plays its movements, on scaled time. It goes on moving while its drawing is switched
/// off.
/// </summary>
public sealed class Figure : Renderer
{
    readonly List<FigureMixer> tracks = [];
    readonly List<FigureFile.Event> events = [];
    FigureData? data;
    FigureFile? file;
    float[] pose = [];
    Matrix3x2[] bones = [];
    int[] pictures = [];

    public FigureData? Data
    {
        get => data;
        set
        {
            data = value;
            file = value?.File;
            SharedMaterial = value?.Material;
            pose = new float[5 * (file?.Bones.Length ?? 0)];
            bones = new Matrix3x2[pose.Length / 5];
            pictures = new int[file?.Slots.Length ?? 0];
            ClearTracks();
            Advance(0);
        }
    }

    public Color Color = Color.White;

    /// <summary>1, or -1 for mirrored.</summary>
    public float ScaleX = 1;

    public float Speed = 1;

    /// <summary>Seconds over which one movement turns into the next.</summary>
    public float Mix = .1f;

    /// <summary>Event name and its text.</summary>
    public event Action<string, string>? Event;

    public bool Has(string animation) => data?.Find(animation) != null;

    /// <summary>
    /// At once; what waits on the track is dropped. A name that the figure does not have leaves it at rest.
    /// </summary>
    public FigureTrackEntry Set(int track, string animation, bool loop)
    {
        var entry = Entry(animation, loop, 0, Mix);
        Track(track).Play(entry);
        return entry;
    }

    /// <summary>
    /// After the one that plays (a loop ends its round first), and not before so many seconds since that one began.
    /// </summary>
    public FigureTrackEntry Add(int track, string animation, bool loop, float delay = 0)
    {
        var entry = Entry(animation, loop, delay, Mix);
        Track(track).Queue(entry);
        return entry;
    }

    /// <summary>Fades the track out over the mix time.</summary>
    public FigureTrackEntry SetEmpty(int track, float mix)
    {
        var entry = new FigureTrackEntry { Name = "", End = mix, Mix = mix };
        Track(track).Play(entry);
        return entry;
    }

    public void ClearTracks() => tracks.Clear();

    /// <summary>Moves on by scaled seconds and applies the pose; 0 only applies it.</summary>
    public void Advance(float seconds)
    {
        if (file == null) return;
        if (seconds > 0)
            foreach (var track in tracks) track.Advance(seconds, events);
        Pose();
        // Handlers may play something else, which then begins with the next step.
        while (events.Count > 0)
        {
            var next = events[0];
            events.RemoveAt(0);
            Event?.Invoke(next.Name, next.Value);
        }
    }

    /// <summary>Of the resting pose, in world units relative to the object: left, bottom, width, height.</summary>
    public Vector4 Bounds
    {
        get
        {
            if (file == null) return default;
            var world = Shape * Flat(Object.World);
            var one = Vector2.TransformNormal(new(file.X, file.Y), world);
            var other = Vector2.TransformNormal(new(file.X + file.Width, file.Y + file.Height), world);
            var low = Vector2.Min(one, other);
            return new(low, MathF.Abs(one.X - other.X), MathF.Abs(one.Y - other.Y));
        }
    }

    /// <summary>World pose of a bone; false when there is none of that name.</summary>
    public bool TryGetBone(string name, out Vector3 position, out float degrees)
    {
        var index = (file?.Bones.Length ?? 0) - 1;
        while (index >= 0 && file!.Bones[index].Name != name) index--;
        position = default;
        degrees = 0;
        if (index < 0) return false;
        var bone = bones[index] * Shape;
        position = Vector3.Transform(
            new(Vector2.Transform(new(file!.Bones[index].X, file.Bones[index].Y), bone), 0), Object.World);
        // Taken from the upward side, which a mirrored figure keeps.
        var up = Vector2.TransformNormal(Vector2.UnitY, bone * Flat(Object.World));
        degrees = MathF.Atan2(-up.X, up.Y) * 180 / MathF.PI;
        return true;
    }

    internal override void Animate() => Advance(Time.Delta * Speed);

    protected internal override void Render(Camera camera)
    {
        if (file == null || Color.A <= 0) return;
        if (Color.A >= 1)
        {
            RenderParts();
            return;
        }
        Graphics.BeginFade();
        RenderParts();
        Graphics.EndFade(Color.A);
    }

    void RenderParts()
    {
        Graphics.SetPass(Drawn!, 0);
        var world = Object.World;
        var color = (Color with { A = 1 }).Packed;
        for (var i = 0; i < file!.Slots.Length; i++)
        {
            var slot = file.Slots[i];
            if ((uint)pictures[i] >= slot.Pictures.Length) continue;
            var picture = slot.Pictures[pictures[i]];
            var bone = bones[slot.Bone] * Shape;
            var corners = Graphics.Quads();
            Place(ref corners[0], picture.X0, picture.Y0, picture.U0, picture.V0);
            Place(ref corners[1], picture.X1, picture.Y0, picture.U1, picture.V0);
            Place(ref corners[2], picture.X1, picture.Y1, picture.U1, picture.V1);
            Place(ref corners[3], picture.X0, picture.Y1, picture.U0, picture.V1);

            void Place(ref Vertex corner, float x, float y, float u, float v)
            {
                var at = Vector3.Transform(new Vector3(Vector2.Transform(new(x, y), bone), 0), world);
                corner.Set(at.X, at.Y, at.Z, u, v, color);
            }
        }
    }

    /// <summary>Units of the data to those of the object.</summary>
    Matrix3x2 Shape => Matrix3x2.CreateScale(file!.Scale * ScaleX, file.Scale);

    static Matrix3x2 Flat(in Matrix4x4 world) => new(world.M11, world.M12, world.M21, world.M22, world.M41, world.M42);

    FigureMixer Track(int number)
    {
        while (tracks.Count <= number) tracks.Add(new FigureMixer());
        return tracks[number];
    }

    FigureTrackEntry Entry(string animation, bool loop, float delay, float mix)
    {
        var movement = data?.Find(animation);
        if (movement == null) Log.Error($"figure {file?.Name} has no movement {animation}");
        return new FigureTrackEntry
        {
            Name = animation,
            Loop = loop,
            End = movement?.Seconds ?? 0,
            Movement = movement,
            Delay = delay,
            Mix = mix,
        };
    }

    /// <summary>Works out where each bone is, parents first, and which picture each slot shows.</summary>
    void Pose()
    {
        for (var i = 0; i < pose.Length; i++) pose[i] = i % 5 >= (int)FigureFile.Channel.ScaleX ? 1 : 0;
        Array.Clear(pictures);
        foreach (var track in tracks)
        {
            track.Apply(pose);
            track.Show(pictures);
        }
        for (var i = 0; i < bones.Length; i++)
        {
            var bone = file!.Bones[i];
            var own = pose.AsSpan(i * 5, 5);
            var pivot = new Vector2(bone.X, bone.Y);
            var parent = bone.Parent < 0 ? Matrix3x2.Identity : bones[bone.Parent];
            var shape = Matrix3x2.CreateTranslation(-pivot) * Matrix3x2.CreateScale(own[3], own[4])
                * Matrix3x2.CreateRotation((bone.Turn + own[2]) * MathF.PI / 180);
            var place = pivot + new Vector2(own[0], own[1]);
            bones[i] = bone.Upright
                ? shape * Matrix3x2.CreateTranslation(Vector2.Transform(place, parent))
                : shape * Matrix3x2.CreateTranslation(place) * parent;
        }
    }
}
