using System.Numerics;
using com.quarn.common.message;
using static EnumAttributeType;

namespace Tests.ClientRoom.World;

/// <summary>What a server would say of those who come into view.</summary>
static class Records
{
    public const int Wolf = 2001, Guard = 1001, Herb = 3001, Flag = 3900;

    /// <summary>A guardian with sword and shield.</summary>
    public static PBCharacterInfo Player(long id, Vector3 place, ChangeEquipInfo? looks = null, int profession = 1, int sex = 0,
        int life = 100)
    {
        var record = Figure(id, EnumBID.Player, 0, place, life).With(Profession, profession).With(Sex, sex);
        (record.CharName, record.ChangeEquipInfo) = ($"Traveller {id}", looks ?? new() { WeaponId = 0, Clothes = 0 });
        return record;
    }

    public static PBCharacterInfo Figure(long id, EnumBID kind, int row, Vector3 place, int life = 100)
    {
        var record = new PBCharacterInfo
        {
            ObjId = id, Bid = (int)kind, Sid = row, Pos = CommonUtils.ToPBVector3(place),
            Direction = CommonUtils.ToPBVector3(-Vector3.UnitZ),
        };
        record.AddPbAttr(new() { Key = (int)MaxHP, Value = 100 });
        return record.WithLife(life).With(Speed, 50).With(CanMove, 1).With(CanUseSkill, 1).With(Camp, kind == EnumBID.Monster ? 2 : 1);
    }

    public static PBCharacterInfo With(this PBCharacterInfo record, EnumAttributeType key, int value)
    {
        record.AddCharAttr(new() { Key = (int)key, Value = value });
        return record;
    }

    public static PBCharacterInfo WithLife(this PBCharacterInfo record, long life)
    {
        record.AddPbAttr(new() { Key = (int)HP, Value = life });
        return record;
    }

    /// <summary>Brings somebody into view; his model comes later.</summary>
    public static T Enter<T>(this PBCharacterInfo record) where T : BaseEntity
    {
        EntityManager.Instance.CreateCharactorEntitysInView([record]);
        return EntityManager.Instance.GetEntity<T>(record.ObjId)!;
    }

    /// <summary>As news of somebody who is in view.</summary>
    public static void Push(this PBCharacterInfo record) => EntityManager.Instance.RefreshPlayerAttribute(new() { CharInfo = record });
}
