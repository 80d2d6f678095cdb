/*
 * Shows another player's model, name, badge and gear. SetContent first gathers the pieces by slot,
 * then draws the ring from them; a click on the ring comes back to ShowTips, which reads the same
 * pieces, the level kept here and the gems that were handed to GemModule.
 */
using Engine.UI;

/// <summary>Another player's figure, with his name above and his gear around it.</summary>
[Control("CharacterOtherAttribute_Equip")]
public sealed class CharacterOtherAttributeEquip : Component
{
    [Child("NameNode/name")] readonly Label title = null!;
    [Child("NameNode/touxian")] readonly Picture badge = null!;
    [Child("EquipNode")] readonly EquipRing ring = null!;
    [Child("Character")] readonly ModelView view = null!;

    readonly Dictionary<EnumEquipPartType, EquipInfo> worn = [];
    /// <summary>
    /// The viewed player's level, kept for the tips, which open long after SetContent has returned.
    /// </summary>
    int level;

    public void SetContent(GCViewOtherPlayerResult result, AttributeData attributes, ProfessionChoicePrototype? profession)
    {
        // Pieces without a row have no known slot and are left out; of two for the same slot the
        // later one stays.
        foreach (var piece in result.equipInfoList)
            if (piece.Row() is { } row) worn[row.Part] = piece;
        GemModule.Instance.ShowOthers(result.gemInfoList);
        // Comes after the loop so that the identity's outfit takes the avatar slot from any piece
        // put there, and before the ring is drawn from these entries.
        if (result.HasIdentityEquip) WearOutfit(result.Identity, result.IdentityEquip);
        (title.Text, level) = (result.CharacterObjs.CharName, attributes.GetIntValue((int)EnumAttributeType.Level));
        HonorTitlePrototype.ShowBadge(badge, attributes.GetIntValue((int)EnumAttributeType.HonorTitle));
        ring.Show(part => worn.GetValueOrDefault(part));
        ring.ShowPower(attributes);
        view.ShowPlayer(profession, result.CharacterObjs.HasChangeEquipInfo ? result.CharacterObjs.ChangeEquipInfo : null);
    }

    protected override void OnWake() => ring.Clicked += ShowTips;

    void WearOutfit(int camp, IdentityEquip outfit)
    {
        var trained = outfit.identityAttrsList.Select(attribute => KeyValuePair.Create(attribute.Key, attribute.Value));
        // An outfit whose row is missing is only logged, and the avatar slot keeps what it had.
        if (IdentityEquipPrototype.Of(outfit.EquipId) is not { } stage)
            LogCtrl.Error("找不到：" + outfit.EquipId);
        else worn[EnumEquipPartType.Part_Avatar] = IdentityManager.Outfit(stage, camp, trained);
    }

    void ShowTips(EnumEquipPartType part)
    {
        // A click on an empty slot opens no tips and doesn't move the selection.
        if (!worn.TryGetValue(part, out var piece)) return;
        var holes = GemModule.Instance.OtherHolesOf((int)part);
        TipsManager.Instance.ShowEquipAndGemsTips(piece, EnumItemViewType.Other, (int)part, holes, level);
        ring.Select(part);
    }
}
