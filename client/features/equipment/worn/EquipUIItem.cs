using Engine.UI;

/// <summary>
/// One part of a character's equipment on a slot of its screen: the piece, its refining level, and the glow of its
/// strengthening.
/// </summary>
public sealed class EquipUIItem
{
    const string effectName = "strengthEffect";

    readonly Node goEffect;

    /// <param name="name">The path of the slot (the part "wornSlot") below <paramref name="go"/>.</param>
    /// <param name="panel">The glow is drawn with it.</param>
    public EquipUIItem(EnumEquipPartType part, Node go, Panel? panel, string name, Action<EnumEquipPartType>? onClick)
    {
        Part = part;
        ObjBtn = ObjectCommon.GetChild(go, name)!;
        SpIcon = ObjBtn.Find("icon")!.Get<Picture>()!;
        SpQuality = ObjBtn.Find("quality")!.Get<Sprite>()!;
        LblStrength = ObjBtn.Find("strength")!.Get<Label>()!;
        GoSelect = ObjBtn.Find("select")!;
        goEffect = ObjBtn.Find(effectName) ?? ObjBtn.AddChild(effectName);
        var glow = goEffect.Need<UIParticleController>();
        (glow.AddOrder, glow.TargetPanel) = (0, panel);
        ObjBtn.OnClick(() => onClick?.Invoke(Part));
    }

    public EnumEquipPartType Part { get; }
    public Node ObjBtn { get; }
    public Picture SpIcon { get; }
    public Sprite SpQuality { get; }
    public Label LblStrength { get; }

    /// <summary>The screen shows and hides it.</summary>
    public Node GoSelect { get; }

    /// <summary>Shows what the player wears there.</summary>
    public void Refresh() => Refresh(EquipModule.Instance.GetPartEquip(Part));

    public void Refresh(EquipInfo? info)
    {
        var row = info.Row();
        SpIcon.Texture = row is null
            ? AssetBundleManager.Instance.GetEquipEmptyIcon((int)Part) : AssetBundleManager.Instance.LoadUITexture(row.Icon);
        if (row is null) SpQuality.Enabled = false;
        else UIItemFreshUtility.ChangeItemQualityBg(SpQuality, row.Quality);
        LblStrength.Text = info is { Rlevel: > 0 } ? $"+{info.Rlevel}" : "";
        UIParticleController.StopAt(goEffect);
        if (EquipStrengthenPrototype.Of(info?.Slevel ?? 0) is { EffectId: not 0 } level)
            UIParticleController.PlaySetting(goEffect, level.EffectId);
    }
}
