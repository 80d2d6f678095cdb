using Engine.UI;

/// <summary>A radius, a quality or another option of the auto-battle, with its tick.</summary>
public sealed class HangUpToggleTemplate : Component
{
    [Child("desc")] readonly Label _labelDesc = null!;

    public int param { get; private set; }

    public void Refresh(HangUpPrototype row)
    {
        (param, _labelDesc.Text) = (row.param, row.Desc);
        Node.Get<Toggle>()!.Value = HangUpManager.Instance.GetTypeParams(row.type).Contains(param);
    }

    public bool IsToggleSelect() => Node.Get<Toggle>()!.Value;
}
