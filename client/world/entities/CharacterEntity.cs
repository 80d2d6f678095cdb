using static EnumAttributeType;

/// <summary>An entity that the server describes with a character record.</summary>
public class CharacterEntity : BaseEntity
{
    public int level => GetLevel();
    public int peakLevel => GetIntAttribute((int)PeakLevel);
    public int sex => EntityAttribute?.GetIntValue((int)Sex) ?? 1;

    public virtual int GetLevel() => GetIntAttribute((int)Level);

    /// <summary>Where things over its head belong; none as long as it has no model.</summary>
    public virtual Node? GetHeadUIBone() => null;

    /// <summary>Takes over what the record has; the rest stays.</summary>
    public override void RefreshEntity(PacketDistributed record)
    {
        if (record is not PBCharacterInfo info) return;
        if (info.HasObjId) SetEntityID(info.ObjId);
        if (info.HasCharName) entityName = info.CharName;
        if (info.HasBid) EntityBid = (EnumBID)info.Bid;
        if (info.HasSid) EntitySid = info.Sid;
        if (info.HasPos) ForceMoveTo(FromServer(info.Pos));
        if (info.HasDirection && FromServer(info.Direction) is var direction && direction != Vector3.Zero) forward = serverForward = Vector3.Normalize(direction);
        SetAttributeData(info);
    }

    /// <summary>The server counts in ten thousandths.</summary>
    static Vector3 FromServer(Vector3Info place) => new Vector3(place.X, place.Y, place.Z) / 10000;
}
