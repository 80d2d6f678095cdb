using Engine.UI;

/// <summary>What a war group's skill adds to an attribute, now and at the next level.</summary>
public sealed class SkillAttrTemplate : Component
{
    [Child("attrName")] readonly Label _attrName = null!;
    [Child("curAttr")] readonly Label _curAttr = null!;
    [Child("nextAttr")] readonly Label _nextAttr = null!;
    [Child("arrow")] readonly Node arrow = null!;

    /// <param name="next">None at the top level.</param>
    public void Refresh(WarGroupSkillPrototype.AttributeParse attr, WarGroupSkillPrototype? next)
    {
        (_attrName.Text, _curAttr.Text) = (attr.desc, $"{attr.value}");
        _nextAttr.Text = $"{next?.attrList.Find(other => other.attrId == attr.attrId)?.value ?? 0}";
        arrow.Active = _nextAttr.Node.Active = next is not null;
    }
}
