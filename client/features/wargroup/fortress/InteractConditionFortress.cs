/// <summary>Shows a war group's member the fortresses on the map of the world.</summary>
public sealed class InteractConditionFortress : InteractConditionBase
{
    public override bool CanInteract() => true;

    public override void ExcuteSomthing()
    {
        if (ActivityPrototype.Of(EnumActivityType.Fortress) is null) MessageTipsManager.ShowMessage(LangStringDefine.SiegeIsNotOpen);
        else if (EntityManager.User is not { warGroupId: > 0 }) MessageTipsManager.ShowMessage(LangStringDefine.SiegeNeedsWarGroup);
        else
        {
            MapManager.OpenWorldMapUI(MapUI.WorldTab, EnumMapViewType.Fortress);
            CloseUI();
        }
    }
}
