using Engine.UI;

/// <summary>A new title, to be worn at once. Parameter: its row id.</summary>
public sealed class NewTitleUI : NewThingUI
{
    [Child("chenghaomingcheng")] readonly Label _titleLabel = null!;
    [Child("chenghaomingchengtu")] readonly Picture _titleSprite = null!;

    int gloryId;

    protected override float SecondsOpen => 15;

    public override void SetUI(object?[] uiParams)
    {
        gloryId = Param<int>(0);
        if (GloryPrototype.Of(gloryId) is not { } row) return;
        if (row.Icon == "") _titleLabel.Text = row.Name;
        else Utilities.SetItemIcon(_titleSprite, row.Icon, false);
        _desLabel.Text = row.GetDescription();
    }

    public override void OnLoad()
    {
        base.OnLoad();
        Pointers.Clicking += LeaveBeside;
    }

    public override void OnRelease() => Pointers.Clicking -= LeaveBeside;

    protected override void Act()
    {
        if (GloryPrototype.Of(gloryId) is not { } row) return;
        TitleManager.Instance.RemoveFromNewGet(row.Type, row.GroupId);
        TitleModule.SendWearGlory(gloryId);
    }

    /// <summary>The click still does what it was meant for.</summary>
    void LeaveBeside(Node? clicked)
    {
        if (!Node.Holds(clicked) && !Intent.IsUnseen(Node)) Close();
    }
}
