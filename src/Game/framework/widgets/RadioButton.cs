namespace QvUtil;

/// <summary>Buttons of which one is on. Each has a layer that takes the tap and one that shows that it is on.</summary>
public class RadioButton
{
    public sealed class RadioButtonLayer(Qv.AeLayer touch, Qv.AeLayer disp)
    {
        public readonly Qv.AeLayer DispLayer = disp, TouchLayer = touch;

        public bool Active => DispLayer.Visible;

        public void SetActive(bool active) => DispLayer.Visible = active;
    }

    readonly List<RadioButtonLayer> m_List = [];

    /// <summary>The first button, which is on.</summary>
    public RadioButton(Qv.AeLayer touch, Qv.AeLayer disp)
    {
        Add(touch, disp);
        m_List[0].SetActive(true);
    }

    public int SelectIndex => Math.Max(m_List.FindIndex(button => button.Active), 0);

    public void Add(Qv.AeLayer touch, Qv.AeLayer disp)
    {
        m_List.Add(new(touch, disp));
        m_List[^1].SetActive(false);
    }

    /// <summary>Once a frame, by the owner.</summary>
    public void UpdateMain()
    {
        foreach (var tapped in m_List)
            if (tapped.TouchLayer.Tap)
                foreach (var button in m_List) button.SetActive(button == tapped);
    }
}
