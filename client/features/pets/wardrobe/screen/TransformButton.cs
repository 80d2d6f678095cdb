using Engine.UI;
using static NotificationNames;

/// <summary>The skill bar's button that transforms the player, with the gauge of his spirit around it.</summary>
public sealed class TransformButton : Component
{
    [Child("btn_fabaoSkill")] readonly Node btnFabaoSkill = null!;
    [Child("texProgress")] readonly Sprite texProgress = null!;
    [Child("goFabaoTweenEffect")] readonly Node goFabaoTweenEffect = null!;
    [Child("goFullEffect")] readonly Node goFullEffect = null!;
    [Child("goInTransEffect")] readonly Node goInTransEffect = null!;

    long? lastSp;

    static TransformersModule Module => TransformersModule.Instance;

    static UserDungeonGuideManager Guide => UserDungeonGuideManager.Instance;

    protected override void OnStart()
    {
        btnFabaoSkill.OnClick(onBtnFabaoSkillClick);
        this.Follow(Refresh, SYSTEM_OPEN_FUNCTION, PLAYER_ATTRIBUTE_SP_CHANGE, TRANSFORMERS_REFRESH_STATE, GUIDE_REFRESH_TRANSFORMERS);
    }

    /// <summary>Keeps an effect of the settings playing on a node, or hides that.</summary>
    internal static void Shine(Node holder, bool on, EnumSystemIntParam effect)
    {
        if (holder.Active == on) return;
        holder.Active = on;
        if (on) UIParticleController.PlaySetting(holder, (int)effect);
    }

    static void onBtnFabaoSkillClick()
    {
        if (Guide.IsInGuideDungeon()) TransformersModule.SendMsgCGTransformers(Guide.transformId);
        else if (Module.IsTransformers) Module.Tip(LangStringDefine.Transform_ING, Module.CurrentSelectId);
        else if (TransformersModule.HasFullSp) TransformersModule.SendMsgCGTransformers(Module.CurrentSelectId);
        else MessageTipsManager.ShowMessage(LangStringDefine.Transform_Not_Enough_Sp);
    }

    void Refresh()
    {
        btnFabaoSkill.Active = Guide.IsInGuideDungeon()
            ? Guide.transformId > 0
            : SystemOpenLimitManager.Instance.IsAlreadyOpen(EnumSystemOpen.Apperance_transformer);
        if (!btnFabaoSkill.Active || EntityManager.User is not { maxSp: > 0 } user) return;
        texProgress.FillAmount = (float)user.curSp / user.maxSp;
        if (user.curSp > lastSp) UIParticleController.PlaySetting(goFabaoTweenEffect, (int)EnumSystemIntParam.TransformersAddSp);
        lastSp = user.curSp;
        Shine(goFullEffect, TransformersModule.HasFullSp, EnumSystemIntParam.TransformersFull);
        Shine(goInTransEffect, Module.IsTransformers, EnumSystemIntParam.TransformersEffect);
    }
}
