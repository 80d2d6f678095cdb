using Engine.UI;
using static EnumAttributeType;

/// <summary>The name; a player's rank of honour, identity and side on the wall stand beside it.</summary>
public sealed class HeadDataName(EnumHeadType type, string prefabName) : HeadDataBase<UIHeadName>(type, prefabName)
{
    const int identityModes = 4, redCamp = 6, blueCamp = 7;

    protected override void Fill()
    {
        if (GetItemTitle() is not { } item) return;
        var player = Entity as PlayerEntity;
        item.SetHonor(HonorTitlePrototype.Of(Value(HonorTitle))?.HeadIcon);
        item.SetIdentity(PkModePrototype.Of(Value(PKMode)) is { group: identityModes } mode ? mode.Icon : null);
        item.SetGreatWall(Value(GreatWallCamp) switch
        {
            redCamp => SystemPrototype.GetStringConfig((int)EnumSystemIntParam.GreatWallRed),
            blueCamp => SystemPrototype.GetStringConfig((int)EnumSystemIntParam.GreatWallBlue),
            _ => null,
        });
        Recolour();

        int Value(EnumAttributeType attribute) => player?.GetIntAttribute((int)attribute) ?? 0;
    }

    protected override void Recolour()
    {
        // A drop's name comes from the tables, with the colour of its quality in it.
        string name = Entity?.GetEntityType() == EEntityType.Drop ? Entity.entityName : Markup.Literal(Entity?.entityName);
        GetItemTitle()?.SetTitle(name, GetColor(), NameDepth);
        SetItemHeight();
    }

    /// <summary>Players stand out where many names meet.</summary>
    int NameDepth =>
        Entity?.GetEntityType() switch { EEntityType.User => 38, EEntityType.Player => 37, EEntityType.UserPet => 36, _ => 35 };
}
