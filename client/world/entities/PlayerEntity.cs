using static EnumAttributeType;

/// <summary>A player.</summary>
public class PlayerEntity : CharacterEntity
{
    public int profession => GetIntAttribute((int)Profession);

    public ProfessionChoicePrototype? professionData => CharacterHelp.Instance.GetProfessionProType(sex, profession);

    /// <summary>The portrait of a profession and sex.</summary>
    public string HeadIcon => professionData?.Icon ?? SystemPrototype.GetProfessionHeadIconByType(profession);

    public long warGroupUid { get; private set; }
    public string warGroupName { get; private set; } = "";

    /// <summary>The rank in the war group; below 1 for none.</summary>
    public int warGroupPos { get; private set; }

    /// <summary>The name of his position in the war group.</summary>
    public string warGroupPosName => warGroupPos < 1 ? "" : PrototypeManager.Instance.GetPrototype<WarGroupPowerPrototype>(warGroupPos)?.Name ?? "";

    public string GetWargroupTitle() =>
        warGroupName == "" && warGroupPosName == "" ? "" : LangStringDefine.GetString(LangStringDefine.WARGROUP_TITLE, warGroupName, warGroupPosName);

    public override EEntityType GetEntityType() => EEntityType.Player;

    public override void RefreshEntity(PacketDistributed record)
    {
        base.RefreshEntity(record);
        if (record is not PBCharacterInfo info) return;
        if (info.HasWarGroupUid) warGroupUid = info.WarGroupUid;
        if (info.HasWarGroupName) warGroupName = info.WarGroupName;
        if (info.HasWarGroupPos) warGroupPos = info.WarGroupPos;
    }

    public override void AttributeChange(int key, long curValue, long lastValue)
    {
        base.AttributeChange(key, curValue, lastValue);
        if (key == (int)PKMode) MessageController.Instance.SendNotification(NotificationNames.PLAYER_ATTRIBUTE_PK_MODE_CHANGE, this, null, entityId, curValue, lastValue);
    }
}
