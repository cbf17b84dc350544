using QvUtil;
using Layers = AeId.SakeBreweryList;

/// <summary>What a picker tells of the chosen thing: what it is, and what it brings to a brew.</summary>
public sealed record PickerNote(string Name, string Text, int Quality, params int[] Tags)
{
    static readonly (int Plate, int Name)[] TagPlaces =
    [
        (Layers.NoteTagPlate1, Layers.NoteTag1), (Layers.NoteTagPlate2, Layers.NoteTag2),
        (Layers.NoteTagPlate3, Layers.NoteTag3), (Layers.NoteTagPlate4, Layers.NoteTag4),
    ];

    /// <summary>Fills the slip of paper below the shelf; without a note it asks for a choice.</summary>
    public static void Show(Qv.AePlayer picker, PickerNote? note)
    {
        picker[Layers.NoteHint].Visible = note == null;
        picker[Layers.NoteName].String = note?.Name ?? "";
        picker[Layers.NoteText].String = note?.Text ?? "";
        picker[Layers.NoteQuality].String =
            MasterData.TextSystem.Format(Id.SYSTEM_TEXT.SAKE_BREWING_QUALITY_UP, note?.Quality ?? 0);
        picker.SetVisible([Layers.NoteQualityPlate, Layers.NoteQuality], note is { Quality: > 0 });

        var tags = Array.FindAll(note?.Tags ?? [], tag => tag > 0);
        for (var i = 0; i < TagPlaces.Length; i++)
        {
            picker[TagPlaces[i].Plate].Visible = i < tags.Length;
            picker[TagPlaces[i].Name].String = i < tags.Length ? MasterData.SakeTags[tags[i]].name : "";
        }
    }
}
