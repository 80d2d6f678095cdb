using Engine.UI;

/// <summary>Something that grows by levels, as a list shows it: a god weapon, an emblem, a title, a costume, wings.</summary>
/// <param name="Lock">Why it is locked, which may be empty; none when it is unlocked.</param>
/// <param name="Quality">Colours frame, name and level; none leaves them plain.</param>
public sealed record Growth(string Icon, string Name, int Level, bool IsTop, string? Lock, bool HasRedPoint, int? Quality = null);

/// <summary>The cell of a <see cref="Growth"/>.</summary>
public sealed class GodWeaponItem : Component, ICell<Growth>
{
    [Child("icon")] readonly Picture icon = null!;
    [Child("quality")] readonly Sprite frame = null!;
    [Child("name")] readonly Label LblName = null!;
    [Child("level")] readonly Label LblLevel = null!;
    [Child("max")] readonly Node LblMax = null!;
    [Child("lockDesc")] readonly Label LblLockDesc = null!;

    public void Show(Growth growth)
    {
        bool unlocked = growth.Lock is null;
        icon.Texture = AssetBundleManager.Instance.LoadUITexture(growth.Icon);
        UIItemFreshUtility.ChangeItemQualityBg(frame, growth.Quality ?? 1);
        LblName.Text = Coloured(growth.Name);
        LblLevel.Text = unlocked ? Coloured(Lang.GrowthLevel.With(growth.Level)) : "";
        LblMax.Active = unlocked && growth.IsTop;
        LblLockDesc.Text = growth.Lock ?? "";
        this.ShowRedPoint(growth.HasRedPoint);

        string Coloured(string text) => growth.Quality is { } quality ? SystemPrototype.GetColorStringByQuality(quality, text) : text;
    }
}
