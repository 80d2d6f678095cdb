/// <summary>The title that a player wears, as a picture or in words.</summary>
public sealed class HeadDataGlory(EnumHeadType type, string prefabName) : HeadDataBase<UIHeadGlory>(type, prefabName)
{
    string _gloryName = "";

    protected override void Fill()
    {
        _gloryName = "";
        if (Entity is not PlayerEntity player || player.GetIntAttribute((int)EnumAttributeType.Glory) is not (> 0 and var id)) return;
        if (GloryPrototype.Of(id) is not { } row || GetItemTitle() is not { } item) return;
        if (row.Icon != "") item.SetTitleIcon(row.Icon);
        else _gloryName = row.Name;
        Recolour();
    }

    protected override void Recolour()
    {
        if (_gloryName != "") GetItemTitle()?.SetTitle(_gloryName, GetColor());
        SetItemHeight();
    }
}
