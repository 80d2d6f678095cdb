/// <summary>Two buttons in one place, which hide the other players and bring them back.</summary>
public sealed class MainEntityButtons : Component
{
    [Child("Button_ShowEntity")] readonly Node whileShown = null!;
    [Child("Button_HideEntity")] readonly Node whileHidden = null!;

    protected override void OnStart()
    {
        whileShown.OnClick(() => ShowOthers(false));
        whileHidden.OnClick(() => ShowOthers(true));
        Refresh();
    }

    void ShowOthers(bool show)
    {
        EntityManager.Instance.IsShowOtherEntity = show;
        Refresh();
    }

    void Refresh()
    {
        whileShown.Active = EntityManager.Instance.IsShowOtherEntity;
        whileHidden.Active = !whileShown.Active;
    }
}
