namespace Qvam;

public class Texture2D : Request<Engine.Texture>;
