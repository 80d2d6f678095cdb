using com.quarn.common.message;

namespace Tests.ClientRoom.World;

public sealed class PetSkillTests : FigureWorld
{
    const int bite = 1, lick = 2, pounce = 3;

    [Theory]
    [InlineData(30, 20, lick)]
    [InlineData(31, 20, pounce)]
    [InlineData(30, 4, bite)]
    public void A_pet_helps_its_master_first_and_casts_only_what_it_can_pay(int mastersLife, int mana, int chosen)
    {
        TestGame.PutRows<PetBasisPrototype>("""<row id="1" petModel="Role\Pet\pet_fox" />""");
        TestGame.PutRows<SkillLogicPrototype>($"""
            <row id="{bite}" type="1" isNormal="1" />
            <row id="{lick}" type="2" costMp="5" castCondition="2,30" />
            <row id="{pounce}" type="1" costMp="20" />
            """);
        var record = Records.Figure(2, EnumBID.Pet, 1, default).With(EnumAttributeType.MP, mana);
        PetManager.Instance.InitPet(new() { PetInfos = new() { PetId = record.ObjId } });
        var caster = record.Enter<UserPetEntity>().skillPlayer;
        foreach (int id in (int[])[bite, lick, pounce]) PetManager.Instance.AddSkillInstance(id);
        new PBCharacterInfo { ObjId = Me }.WithLife(mastersLife).Push();
        Assert.Equal(chosen, caster.GetNextSkillId());
    }
}
