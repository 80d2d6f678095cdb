using Engine.UI;

/// <summary>What a war group's skill adds to an attribute, now and at the next level.</summary>
public sealed class SkillAttrTemplate : Component
{
    [Child("attrName")] readonly Label _attrName = null!;
    [Child("curAttr")] readonly Label _curAttr = null!;
    [Child("nextAttr")] readonly Label _nextAttr = null!;
    [Child("arrow")] readonly Node arrow = null!;

    public void Refresh(AttrNode.Attr attr)
    {
        (_attrName.Text, _curAttr.Text, _nextAttr.Text) = (attr.desc, $"{attr.value}", $"{attr.nextValue}");
        arrow.Active = _nextAttr.Node.Active = attr.nextValue is not null;
    }
}
