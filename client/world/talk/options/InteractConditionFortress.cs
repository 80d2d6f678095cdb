/// <summary>Shows a war group's member the fortresses on the map of the world.</summary>
public sealed class InteractConditionFortress : InteractConditionBase
{
    public override bool CanInteract() => true;

    public override void ExcuteSomthing()
    {
        if (EntityManager.User is not { warGroupId: > 0 })
        {
            MessageTipsManager.ShowMessage(LangStringDefine.SiegeNeedsWarGroup);
            return;
        }
        MapManager.OpenWorldMapUI(MapUI.WorldTab, EnumMapViewType.Fortress);
        CloseUI();
    }
}
