namespace Network;

// Brewery buildings and what they brew.
public partial class Api
{
    [WireRecord]
    public sealed class CommonBuildingResultData
    {
        public long uid;
        public int bid;
        public int num;
        public string name;
        public int mat1, mat2, mat3;
        public int[]? combo; // sake tags that at least two of its materials and active cards share
        public CommonBuildingPartsResultData[]? parts;
    }

    [WireRecord]
    public sealed class CommonBuildingPartsResultData
    {
        public long uid;
        public int pid;
        public int slot;
    }

    /// <summary>One batch of a running work.</summary>
    [WireRecord]
    public sealed class CommonWorkingBuildingResultData
    {
        public long buid;
        public string fin; // on the server's clock
        public int num;
    }
}
