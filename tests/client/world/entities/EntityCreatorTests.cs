using Engine;

namespace Tests.ClientRoom.World;

public sealed class EntityCreatorTests : FigureWorld
{
    [Theory]
    [InlineData(true, true, true)]
    [InlineData(false, true, false)]
    [InlineData(true, false, false)]
    public void A_creator_hands_a_model_only_to_one_who_is_still_there(bool ownerStays, bool loads, bool told)
    {
        var creator = (EntityWithoutBoneCreator)EntityCreatorMgr.Instance.GetEntityCreator(EInstanceType.ObjectsWithoutBones)!;
        var owner = new Node("owner");
        bool called = false;
        creator.Create("chest", () => called = true, owner, isAsync: true);
        if (!ownerStays) owner.DestroyNow();
        creator.OnRootLoadComplete("chest", loads ? new Node("chest") : null);
        Assert.Equal((true, told, told), (creator.isDone, called, creator.GetEntityObj() is not null));
    }
}
