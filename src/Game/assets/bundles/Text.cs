namespace Qvam;

public class Text : Request<string>;
