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

    protected override void Act()
    {
        if (GloryPrototype.Of(gloryId) is not { } row) return;
        TitleManager.Instance.RemoveFromNewGet(row.Type, row.GroupId);
        TitleModule.SendWearGlory(gloryId);
    }
}
