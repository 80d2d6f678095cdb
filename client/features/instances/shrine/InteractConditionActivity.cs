/// <summary>The way into the shrine, offered while the activity that the row names is under way.</summary>
public sealed class InteractConditionActivity : InteractConditionBase
{
    /// <summary>
    /// Null both when the row names no number and when no activity has that number.
    /// </summary>
    ActivityPrototype? Activity => Number is { } id ? ActivityPrototype.Of(id) : null;

    /// <summary>
    /// A missing activity compares as null == true, which is false, so the entrance isn't offered.
    /// </summary>
    public override bool CanInteract() => Activity?.IsUnderWay() == true;

    public override void ExcuteSomthing()
    {
        // The order matters: each later check relies on the activity being there, and the server
        // is asked only when level, kind and identity all fit. Too low a level or a missing
        // identity leaves the dialogue open.
        if (Activity is not { } activity) LogCtrl.Error($"  _activityData Is Null  {Number} {InteractData.PrototypeId}");
        else if (EntityManager.User?.level < activity.level)
            MessageTipsManager.ShowMessage(LangStringDefine.LevelTooLow, activity.level);
        else if (!activity.Is(EnumActivityType.Shrine) && !activity.Is(EnumActivityType.ShrineBoss))
        {
            LogCtrl.Error($"_activityId Error {activity.PrototypeId}");
            CloseUI();
        }
        else if (IdentityManager.Instance.HasIdentity)
        {
            ShrineModule.SendMsgCGEnterShrine();
            CloseUI();
        }
        else IdentityManager.AskToChoose();
    }
}
