using System.Numerics;

namespace EventScript;

/// <summary>How a script wants one of its figures.</summary>
public sealed class ResumeChara
{
    public int PosX, PosY, LayerZ;

    /// <summary>In percent.</summary>
    public int Scale;

    public float Alpha;

    /// <summary>The movement that it repeats from its creation on.</summary>
    public string AnimName;

    public bool IsDisp;

    /// <summary>Runs once, for whichever move or fade ends first.</summary>
    public Action? EndCallback;

    public ResumeChara(string name)
    {
        Id = (Id.Prefab)Qvam.Loader.GetPrefabId(ResourcePath.CharaToScriptPrefab(name));
        Init();
    }

    /// <summary>Negative when there is no such figure.</summary>
    public Id.Prefab Id { get; }

    public void Init()
    {
        PosX = PosY = LayerZ = 0;
        Scale = 100;
        Alpha = 1;
        AnimName = "IDLE";
        IsDisp = false;
        EndCallback = null;
    }

    public Vector3 GetPosVector3() => new(PosX, PosY, LayerZ);

    public Vector3 GetScaleVector3() => new(Scale / 100f);
}
