namespace Qvam;

public class Bytes : Request<byte[]>;
