using Engine.UI;

/// <summary>The qigongs to choose from, a card for each.</summary>
public sealed class SkillOpenQigongUI : Component
{
    [Child("Cards")] readonly Grid _grid = null!;
    [Child("back")] readonly Button back = null!;

    /// <summary>The player stays with the one he has.</summary>
    public event Action? Kept;

    public void Refresh()
    {
        _grid.Show(OpenQiGongPrototype.All);
        back.Node.Active = UserSkillManager.Instance.ProfessionType != EnumProfession.None;
    }

    protected override void OnWake()
    {
        back.OnClick(() => Kept?.Invoke());
        this.Listen(NotificationNames.REFRESH_PACKAGE_ALL_ITEM, Refresh);
    }
}
