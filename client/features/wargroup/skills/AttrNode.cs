using Engine.UI;

/// <summary>What a war group's skill adds to the player's attributes.</summary>
public sealed class AttrNode : Component
{
    /// <param name="nextValue">None at the top level; 0 when the next level doesn't add to it.</param>
    public sealed record Attr(string desc, int value, int? nextValue);

    [Child("attrImproveGrid")] readonly Grid _attrImproveGrid = null!;

    public void Refresh(WarGroupSkillPrototype config)
    {
        var next = WarGroupSkillPrototype.Of(config.nextSkill);
        var lines = config.attrList.Select(attr => new Attr(attr.desc, attr.value, NextValue(attr.attrId)));
        _attrImproveGrid.Show(lines, (SkillAttrTemplate line, Attr attr) => line.Refresh(attr));

        int? NextValue(int attrId) => next is null ? null : next.attrList.Find(other => other.attrId == attrId)?.value ?? 0;
    }
}
