/// <summary>Two buttons in one place, which hide the other players and bring them back.</summary>
public sealed class MainEntityButtons : Component
{
    [Child("Button_ShowEntity")] readonly Node button_ShowEntity = null!;
    [Child("Button_HideEntity")] readonly Node button_HideEntity = null!;

    protected override void OnStart()
    {
        button_ShowEntity.OnClick(OnShowEntityClick);
        button_HideEntity.OnClick(OnHideEntityClick);
        Refresh();
    }

    /// <summary>Each button is named for the state in which it is seen, and ends that state.</summary>
    void OnShowEntityClick() => ShowOthers(false);

    void OnHideEntityClick() => ShowOthers(true);

    void ShowOthers(bool show)
    {
        EntityManager.Instance.IsShowOtherEntity = show;
        Refresh();
    }

    void Refresh()
    {
        button_ShowEntity.Active = EntityManager.Instance.IsShowOtherEntity;
        button_HideEntity.Active = !button_ShowEntity.Active;
    }
}
