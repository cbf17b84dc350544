using System.Collections;
using Formats;

namespace Qv;

// How a player gets its animation: at once, or parsed on a worker thread.
public sealed partial class AePlayer
{
    bool ready_, deleted_;
    int load_; // tells the latest of several loads

    AePlayer() { }

    /// <summary>The animation is there; only then may it be played.</summary>
    public bool Ready => ready_;

    /// <summary>Why the last load in the background failed, else null. A failed player never becomes ready.</summary>
    public string? Error { get; private set; }

    /// <summary>
    /// To be filled by <see cref="SetData(byte[], Atlas[])"/> or <see cref="SetDataAsync(byte[], Atlas[])"/>.
    /// </summary>
    public static AePlayer Create() => new();

    public static AePlayer Create(string name, Atlas atlas, bool autoplay) => Create(name, [atlas], autoplay);

    /// <summary>From a file that comes with the game.</summary>
    public static AePlayer Create(string name, Atlas[] atlases, bool autoplay) =>
        Engine.Resources.Require(name, bytes => Create(bytes, atlases, autoplay));

    public static AePlayer Create(byte[] bytes, Atlas atlas, bool autoplay) => Create(bytes, [atlas], autoplay);

    public static AePlayer Create(byte[] bytes, Atlas[] atlases, bool autoplay)
    {
        var player = new AePlayer();
        player.SetData(bytes, atlases);
        if (autoplay) player.Play(Priority.QV_AE_DISP);
        return player;
    }

    public static AePlayer CreateAsync(string name, Atlas atlas, bool autoplay) => CreateAsync(name, [atlas], autoplay);

    /// <summary>Comes back at once; <see cref="Ready"/> follows.</summary>
    public static AePlayer CreateAsync(string name, Atlas[] atlases, bool autoplay)
    {
        var player = new AePlayer();
        Sys.Instance.StartRoutine(player.Load(name, atlases, autoplay));
        return player;
    }

    public static AePlayer CreateAsync(byte[] bytes, Atlas atlas, bool autoplay) =>
        CreateAsync(bytes, [atlas], autoplay);

    public static AePlayer CreateAsync(byte[] bytes, Atlas[] atlases, bool autoplay)
    {
        var player = new AePlayer();
        Sys.Instance.StartRoutine(player.Parse(bytes, atlases, autoplay));
        return player;
    }

    public void SetData(byte[] bytes, Atlas atlas) => SetData(bytes, [atlas]);

    /// <summary>Throws what is wrong with a damaged file, and then leaves the player as it was.</summary>
    public void SetData(byte[] bytes, Atlas[] atlases)
    {
        var content = new Content(AnimationFile.Read(bytes), atlases);
        load_++;
        Take(content);
    }

    public void SetDataAsync(byte[] bytes, Atlas atlas) => SetDataAsync(bytes, [atlas]);

    public void SetDataAsync(byte[] bytes, Atlas[] atlases) => Sys.Instance.StartRoutine(Parse(bytes, atlases, false));

    /// <summary>Loads the built-in pictures of particles.</summary>
    public static void Init() => AeParticleData.Init();

    public static void SetParticleTexture(int number, Engine.Texture texture) => AeParticleData.Tex[number] = texture;

    IEnumerator Load(string name, Atlas[] atlases, bool autoplay)
    {
        var file = Engine.Resources.LoadAsync<byte[]>(name);
        yield return file;
        if (file.Result == null) Error = Missing(name).Message;
        else
            for (var parse = Parse(file.Result, atlases, autoplay); parse.MoveNext();) yield return parse.Current;
    }

    IEnumerator Parse(byte[] bytes, Atlas[] atlases, bool autoplay)
    {
        Stop();
        ready_ = false;
        Error = null;
        var own = ++load_;
        Content? content = null;
        var job = new Job(() => content = new Content(AnimationFile.Read(bytes), atlases));
        yield return job;
        if (own != load_) yield break; // another file has been given meanwhile
        if (job.Error != null) Error = job.Error;
        else
        {
            Take(content!);
            if (autoplay && !deleted_) Play(Priority.QV_AE_DISP);
        }
    }

    void Take(Content content)
    {
        last_frame_ = content.LastFrame;
        marker_ = content.Markers;
        marker_dic_ = content.MarkerNames;
        comes_by_itself_ = CheckMarkerName("In");
        out_marker_ = marker_dic_.GetValueOrDefault("Out", -1);
        layer_ = content.Layers;
        layer_dic_ = content.LayerNames;
        ready_ = true;
    }

    static FileNotFoundException Missing(string name) => new($"there is no animation {name}");

    /// <summary>Everything that comes from the file.</summary>
    sealed class Content
    {
        public readonly int LastFrame;
        public readonly Marker[] Markers;
        public readonly LayerData[] Layers;
        public readonly Dictionary<string, int> MarkerNames = [], LayerNames = [];

        public Content(AnimationFile file, Atlas[] atlases)
        {
            LastFrame = file.LastFrame;
            Markers = Array.ConvertAll(file.Markers, marker => new Marker
            {
                StartFrame = marker.StartFrame,
                EndFrame = marker.EndFrame,
            });
            for (var i = 0; i < Markers.Length; i++) MarkerNames.Add(file.Markers[i].Name, i);
            Layers = Array.ConvertAll(file.Layers, new AeLayerFactory(file, atlases).Make);
            for (var i = 0; i < Layers.Length; i++) LayerNames.TryAdd(file.Layers[i].Name, i);
        }
    }
}
