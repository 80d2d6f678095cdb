/// <summary>A row that is one text, or nothing.</summary>
public abstract class HeadDataText<T>(EnumHeadType type, string prefabName) : HeadDataBase<T>(type, prefabName) where T : HeadText, new()
{
    string text = "";

    protected abstract string TextOf(CharacterEntity entity);

    protected override void Fill()
    {
        text = Entity is { } entity ? TextOf(entity) : "";
        if (text != "") Recolour();
    }

    protected override void Recolour()
    {
        GetItemTitle()?.SetTitle(text, GetColor());
        SetItemHeight();
    }
}

/// <summary>A player's war group and his rank in it.</summary>
public sealed class HeadDataWarGroup(EnumHeadType type, string prefabName) : HeadDataText<UIHeadWarGroup>(type, prefabName)
{
    protected override string TextOf(CharacterEntity entity) => (entity as PlayerEntity)?.GetWargroupTitle() ?? "";

    protected override string GetColor() =>
        base.GetColor() is { Length: > 0 } colour ? colour : SystemPrototype.GetColorStringByColor(SystemPrototype.CampWargroupColor);
}

/// <summary>Whose pet or monster it is.</summary>
public sealed class HeadDataMasterName(EnumHeadType type, string prefabName) : HeadDataText<UIHeadMasterName>(type, prefabName)
{
    protected override string TextOf(CharacterEntity entity) =>
        (entity as NPCEntity)?.GetMasterName() ?? (entity as OtherPetEntity)?.GetMasterName() ?? "";
}

/// <summary>What a person of the game does for a living.</summary>
public sealed class HeadDataTitle(EnumHeadType type, string prefabName) : HeadDataText<UIHeadTitle>(type, prefabName)
{
    protected override string TextOf(CharacterEntity entity) =>
        NpcRow is { TitleId: > 0 } row ? Lang.NPC_Title_Symbol.With(row.Title) : "";
}
