/*
 * Takes in the server's messages about the pet, once RegisterMessageHandler has tied each type to
 * its handler. Handlers of results check for a refusal, write the news into PetManager or into
 * trainResult and dictBooks, and then send notifications. The order matters, because screens read
 * the new values back from PetManager. Changed sends a notification and recomputes the red points;
 * Tell alone leaves the points as they are.
 */
using static NotificationNames;
using static PetManager;

/// <summary>What the server says about the pet. A result of 0 is a refusal.</summary>
public sealed partial class PetModule
{
    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCPetInfoBack>(HandleInitPetInfo);
        net.Register<GCPushAttrChange>(handleGCPushAttrChange);
        net.Register<GCCallPetResult>(HandleCallPetResult);
        net.Register<GCRenameResult>(HandleRenameResult);
        net.Register<GCPetAddExpResult>(handleGCPetAddExpResult);
        net.Register<GCUpStageResult>(handleGCUpStageResult);
        net.Register<GCPetLearnSkillResult>(handleGCPetLearnSkillResult);
        net.Register<GCPetSkillLevelResult>(handleGCPetSkillLevelResult);
        net.Register<GCPetChangeResult>(handleGCPetChangeResult);
        net.Register<GCPushPetIsLive>(handleGCPushPetIsLive);
        net.Register<GCPetTrainResult>(handleGCPetTrainResult);
        net.Register<GCPetTrainMoreResult>(handleGCPetTrainMoreResult);
        net.Register<GCPetTrainSaveResult>(handleGCPetTrainSaveResult);
        net.Register<GCAddPetBookExpResult>(handleGCAddPetBookExpResult);
        net.Register<GCPushPetBookInfo>(handleGCPushPetBookInfo);
    }

    /// <summary>A training that isn't saved yet follows anew: after a broken line it may have been saved unheard.</summary>
    void HandleInitPetInfo(GCPetInfoBack message)
    {
        trainResult = null;
        Manager.InitPet(message);
        Manager.CheckRedPoint();
        // InitPet has set IsInit by now, so OpenPetUI opens the window and resets IsOpenUI. Called
        // before InitPet, it would ask the server for the record again.
        if (Manager.IsOpenUI) Manager.OpenPetUI();
        Tell(PET_STATE_CHANGE);
    }

    static void handleGCPushAttrChange(GCPushAttrChange message)
    {
        Manager.UpdatePetAttribute(message);
        Manager.CheckRedPoint();
    }

    void HandleCallPetResult(GCCallPetResult message)
    {
        const int done = 1;
        // Only 1 is a success here, whereas the other handlers accept anything but 0.
        if (message.Result != done) return;
        Manager.CallPet(message);
        Tell(PET_STATE_CHANGE);
    }

    void HandleRenameResult(GCRenameResult message)
    {
        if (message.Result == 0) return;
        Screens.CloseMutexUI(EnumUIType.PetRenameUI);
        Manager.Pet.Name = message.PetName;
        MessageTipsManager.ShowMessage(LangStringDefine.PetRenamed);
        Tell(PET_NAME_CHANGE);
    }

    void handleGCPetAddExpResult(GCPetAddExpResult message)
    {
        if (message.Result == 0) return;
        Manager.UpdatePetExp(message);
        Changed(PET_LEVEL_UP);
    }

    void handleGCUpStageResult(GCUpStageResult message)
    {
        if (message.Result == 0) return;
        Manager.UpdateStageLevel(message);
        Changed(PET_REFINE_SUCCESS);
    }

    void handleGCPetLearnSkillResult(GCPetLearnSkillResult message)
    {
        if (message.Result == 0) return;
        SetSkill(message.Grid, message.SkillSid, PET_SKILL_REFRESH);
        // The name is read back from the grid, so SetSkill has to come first.
        MessageTipsManager.ShowMessage(LangStringDefine.PetLearnt, Manager.Pet.SkillAt(message.Grid).Name);
    }

    void handleGCPetSkillLevelResult(GCPetSkillLevelResult message)
    {
        if (message.Result != 0) SetSkill(message.Grid, message.SkillSid, PET_SKILL_UP);
    }

    void handleGCPetChangeResult(GCPetChangeResult message)
    {
        if (message.Result == 0) return;
        // This also puts the form's own skills into NormalGrid and BornGrid, so the born skill
        // read below is already the new form's.
        Manager.UpdatePetHuanhua(message);
        Changed(PET_HUANHUA);
        // Without a row for the form or for its born skill, both the tip and the renaming below
        // are skipped.
        if (Manager.Pet.Form is not { } form || Manager.Pet.SkillAt(PetSkill.BornGrid).Row is not { } born) return;
        MessageTipsManager.ShowMessage(LangStringDefine.PetChangedForm, form.Name, born.Name);
        if (Game.Instance.languageType != EnumLanguageType.DROVIK) Manager.TranslateName();
    }

    void handleGCPushPetIsLive(GCPushPetIsLive message)
    {
        // A push of Rest, or of a number outside the enum, leaves state and countdown untouched.
        // Rest gets in through HandleCallPetResult or the full record.
        if ((EnumPetFightState)message.Battleflag is not (EnumPetFightState.Fight or EnumPetFightState.Dead)) return;
        Manager.UpdatePetStatus(message);
        if (Manager.IsDead) PetUI.CloseAll();
        Tell(PET_DEAD);
    }

    void handleGCPetTrainResult(GCPetTrainResult message)
    {
        // A refusal also discards an earlier result that was still unsaved, and sends no
        // notification.
        trainResult = message.Result == 0 ? null : message;
        if (trainResult is not null) Changed(PET_TRAIN_SHOW, trainResult);
    }

    void handleGCPetTrainMoreResult(GCPetTrainMoreResult message)
    {
        // Recast as the result of a single training, so that both kinds share one handler and one
        // trainResult. Result is copied along, so a refusal is still recognised there.
        var result = new GCPetTrainResult { Result = message.Result, FightScore = message.FightScore, PetGrow = message.PetGrow };
        foreach (var change in message.attrsList) result.AddAttrs(change);
        handleGCPetTrainResult(result);
    }

    void handleGCPetTrainSaveResult(GCPetTrainSaveResult message)
    {
        // Dropped before the answer is judged, so the pending training is gone after a refusal
        // too.
        trainResult = null;
        if (message.Result != 0) Changed(PET_TRAIN_SAVE);
    }

    void handleGCAddPetBookExpResult(GCAddPetBookExpResult message)
    {
        if (message.Result == 0 || !message.HasPetBook) return;
        dictBooks[message.PetBook.GroupID] = message.PetBook;
        Changed(PET_HANDBOOK_RESULT, message.PetBook.GroupID);
    }

    void handleGCPushPetBookInfo(GCPushPetBookInfo message)
    {
        const int complete = 0;
        // A complete list replaces the books, any other is merged by group. With groups 1 and 2
        // stored, a push of 2 and 3 leaves 2 and 3 if complete, otherwise 1, 2 and 3.
        if (message.Operate == complete) dictBooks.Clear();
        foreach (var book in message.petBooksList) dictBooks[book.GroupID] = book;
        Manager.CheckRedPoint();
    }

    void SetSkill(int grid, int skillId, string notification)
    {
        // The grid and the skill instances must be up to date before either notification, since
        // both pass only the grid and leave listeners to look up the skill.
        Manager.UpdateSkill(grid, skillId);
        Changed(notification, grid);
        Tell(PET_SKILL_EFFECT, grid);
    }

    void Changed(string notification, object? content = null)
    {
        // Sent before the points are recomputed, so a listener that draws points has to wait for
        // the PET_REFRESH_RED_POINT that CheckRedPoint sends at its end.
        Tell(notification, content);
        Manager.CheckRedPoint();
    }
}
