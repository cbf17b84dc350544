namespace Qvam;

public class AudioClip : Request<Engine.Clip>;
