/*
 * Drives the transform button: whether it shows, what a click does, how full its gauge is and
 * which effects play. Refresh is the main path: it decides visibility, passes the spirit to
 * setFabaoSkillProgress and then sets the effect for being transformed. lastSp carries the spirit
 * from one call to the next, so that a gain can be told from a loss. In a guide dungeon the
 * guide's transformId stands in for the player's own choice, both for showing the button and for
 * the click.
 */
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

    /// <summary>
    /// Null until the gauge is first set; Refresh then compares the current spirit with itself, so
    /// no gain effect plays.
    /// </summary>
    long? lastSp;

    static TransformersModule Module => TransformersModule.Instance;

    static UserDungeonGuideManager Guide => UserDungeonGuideManager.Instance;

    protected override void OnStart()
    {
        btnFabaoSkill.OnSingleClick(onBtnFabaoSkillClick);
        this.Follow(Refresh, SYSTEM_OPEN_FUNCTION, PLAYER_ATTRIBUTE_SP_CHANGE, GUIDE_REFRESH_TRANSFORMERS);
        this.Listen(USER_BUILD_END, handleUserBuildEnd);
        this.Listen(TRANSFORMERS_REFRESH_STATE, handleTrasformersRefreshState);
    }

    /// <summary>Keeps an effect of the settings playing on a node, or hides that.</summary>
    internal static void Shine(Node holder, bool on, EnumSystemIntParam effect)
    {
        // Does nothing if the node is in the wanted state already, so frequent refreshes don't
        // start the effect over.
        if (holder.Active == on) return;
        holder.Active = on;
        if (on) UIParticleController.PlaySetting(holder, (int)effect);
    }

    static void onBtnFabaoSkillClick()
    {
        // Tested first, so a guide dungeon skips the checks for being transformed and for full
        // spirit.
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
        // Leaving here keeps lastSp, so spirit gained while the button was hidden counts as a gain
        // at the next visible refresh.
        if (!btnFabaoSkill.Active || EntityManager.User is not { } user) return;
        setFabaoSkillProgress(user.curSp, lastSp ?? user.curSp, user.maxSp);
        handleTrasformersRefreshState();
    }

    /// <summary>The gauge fills from nothing.</summary>
    void handleUserBuildEnd()
    {
        // Zero and not null: with a spirit of 300 this plays the gain effect, whereas null would
        // compare 300 with 300.
        lastSp = 0;
        Refresh();
    }

    void handleTrasformersRefreshState()
    {
        if (btnFabaoSkill.Active) Shine(goInTransEffect, Module.IsTransformers, EnumSystemIntParam.TransformersEffect);
    }

    void setFabaoSkillProgress(long current, long lastValue, long max)
    {
        // The cast comes before the division, which would otherwise drop the fraction: 250 of 1000
        // gives 0.25. A maximum of 0 gives an empty gauge.
        texProgress.FillAmount = max == 0 ? 0 : (float)current / max;
        if (current > lastValue) UIParticleController.PlaySetting(goFabaoTweenEffect, (int)EnumSystemIntParam.TransformersAddSp);
        lastSp = current;
        // HasFullSp alone would be true at 0 of 0, so the maximum is tested too.
        Shine(goFullEffect, max > 0 && TransformersModule.HasFullSp, EnumSystemIntParam.TransformersFull);
    }
}
