/// <summary>Takes the player to a place and turns him there: "1002|40,0,52|0,0,1".</summary>
public sealed class InteractConditionChangeScene : InteractConditionBase
{
    int sceneId;
    Vector3 position, rotate;
    bool isAvailable;

    public override bool CanInteract()
    {
        string[] parts = InteractData.StrParam.Split('|');
        isAvailable = parts.Length == 3 && int.TryParse(parts[0], out sceneId);
        if (!isAvailable) return false;
        (position, rotate) = (Utilities.TryParse(parts[1]), Utilities.TryParse(parts[2]));
        return sceneId == SceneParamManager.Instance.SceneId || MapTransferManager.CanEnterScene(sceneId, showTip: false);
    }

    public override void ExcuteSomthing()
    {
        if (!isAvailable)
        {
            LogCtrl.Error(" ExcuteSomthing  Error ");
            return;
        }
        MapTransferManager.TransferMapNone(sceneId, position, _ => EntityManager.User?.SetForward(rotate), MapTransferManager.Near);
        CloseUI();
    }
}
