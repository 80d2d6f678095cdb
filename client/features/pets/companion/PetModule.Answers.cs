using static NotificationNames;
using static PetManager;

/// <summary>What the server says about the pet. A result of 0 is a refusal.</summary>
public sealed partial class PetModule
{
    public void RegisterMessageHandler()
    {
        var net = NetManager.Instance;
        net.Register<GCPetInfoBack>(MessageID.GCPetInfoBack, HandleInitPetInfo);
        net.Register<GCPushAttrChange>(MessageID.GCPushAttrChange, handleGCPushAttrChange);
        net.Register<GCCallPetResult>(MessageID.GCCallPetResult, HandleCallPetResult);
        net.Register<GCRenameResult>(MessageID.GCRenameResult, HandleRenameResult);
        net.Register<GCPetAddExpResult>(MessageID.GCPetAddExpResult, handleGCPetAddExpResult);
        net.Register<GCUpStageResult>(MessageID.GCUpStageResult, handleGCUpStageResult);
        net.Register<GCPetLearnSkillResult>(MessageID.GCPetLearnSkillResult, handleGCPetLearnSkillResult);
        net.Register<GCPetSkillLevelResult>(MessageID.GCPetSkillLevelResult, handleGCPetSkillLevelResult);
        net.Register<GCPetChangeResult>(MessageID.GCPetChangeResult, handleGCPetChangeResult);
        net.Register<GCPushPetIsLive>(MessageID.GCPushPetIsLive, handleGCPushPetIsLive);
        net.Register<GCPetTrainResult>(MessageID.GCPetTrainResult, handleGCPetTrainResult);
        net.Register<GCPetTrainMoreResult>(MessageID.GCPetTrainMoreResult, handleGCPetTrainMoreResult);
        net.Register<GCPetTrainSaveResult>(MessageID.GCPetTrainSaveResult, handleGCPetTrainSaveResult);
        net.Register<GCAddPetBookExpResult>(MessageID.GCAddPetBookExpResult, handleGCAddPetBookExpResult);
        net.Register<GCPushPetBookInfo>(MessageID.GCPushPetBookInfo, handleGCPushPetBookInfo);
    }

    /// <summary>A training that isn't saved yet follows anew: after a broken line it may have been saved unheard.</summary>
    void HandleInitPetInfo(int msgId, GCPetInfoBack message)
    {
        trainResult = null;
        Manager.InitPet(message);
        Manager.CheckRedPoint();
        if (Manager.IsOpenUI) Manager.OpenPetUI();
        Tell(PET_STATE_CHANGE);
    }

    static void handleGCPushAttrChange(int msgId, GCPushAttrChange message)
    {
        Manager.UpdatePetAttribute(message);
        Manager.CheckRedPoint();
    }

    void HandleCallPetResult(int msgId, GCCallPetResult message)
    {
        const int done = 1;
        if (message.Result != done) return;
        Manager.CallPet(message);
        Tell(PET_STATE_CHANGE);
    }

    void HandleRenameResult(int msgId, GCRenameResult message)
    {
        if (message.Result == 0) return;
        Screens.CloseMutexUI(EnumUIType.PetRenameUI);
        Manager.Pet.Name = message.PetName;
        MessageTipsManager.ShowMessage(LangStringDefine.PetRenamed);
        Tell(PET_NAME_CHANGE);
    }

    void handleGCPetAddExpResult(int msgId, GCPetAddExpResult message)
    {
        if (message.Result == 0) return;
        Manager.UpdatePetExp(message);
        Changed(PET_LEVEL_UP);
    }

    void handleGCUpStageResult(int msgId, GCUpStageResult message)
    {
        if (message.Result == 0) return;
        Manager.UpdateStageLevel(message);
        Changed(PET_REFINE_SUCCESS);
    }

    void handleGCPetLearnSkillResult(int msgId, GCPetLearnSkillResult message)
    {
        if (message.Result == 0) return;
        SetSkill(message.Grid, message.SkillSid, PET_SKILL_REFRESH);
        MessageTipsManager.ShowMessage(LangStringDefine.PetLearnt, Manager.Pet.SkillAt(message.Grid).Name);
    }

    void handleGCPetSkillLevelResult(int msgId, GCPetSkillLevelResult message)
    {
        if (message.Result != 0) SetSkill(message.Grid, message.SkillSid, PET_SKILL_UP);
    }

    void handleGCPetChangeResult(int msgId, GCPetChangeResult message)
    {
        if (message.Result == 0) return;
        Manager.UpdatePetHuanhua(message);
        Changed(PET_HUANHUA);
        if (Manager.Pet.Form is not { } form || Manager.Pet.SkillAt(PetSkill.BornGrid).Row is not { } born) return;
        MessageTipsManager.ShowMessage(LangStringDefine.PetChangedForm, form.Name, born.Name);
        if (Game.Instance.languageType != EnumLanguageType.DROVIK) Manager.TranslateName();
    }

    void handleGCPushPetIsLive(int msgId, GCPushPetIsLive message)
    {
        if ((EnumPetFightState)message.Battleflag is not (EnumPetFightState.Fight or EnumPetFightState.Dead)) return;
        Manager.UpdatePetStatus(message);
        if (Manager.IsDead) PetUI.CloseAll();
        Tell(PET_DEAD);
    }

    void handleGCPetTrainResult(int msgId, GCPetTrainResult message)
    {
        trainResult = message.Result == 0 ? null : message;
        if (trainResult is not null) Changed(PET_TRAIN_SHOW, trainResult);
    }

    void handleGCPetTrainMoreResult(int msgId, GCPetTrainMoreResult message)
    {
        var result = new GCPetTrainResult { Result = message.Result, FightScore = message.FightScore, PetGrow = message.PetGrow };
        foreach (var change in message.attrsList) result.AddAttrs(change);
        handleGCPetTrainResult(msgId, result);
    }

    void handleGCPetTrainSaveResult(int msgId, GCPetTrainSaveResult message)
    {
        trainResult = null;
        if (message.Result != 0) Changed(PET_TRAIN_SAVE);
    }

    void handleGCAddPetBookExpResult(int msgId, GCAddPetBookExpResult message)
    {
        if (message.Result == 0 || !message.HasPetBook) return;
        dictBooks[message.PetBook.GroupID] = message.PetBook;
        Changed(PET_HANDBOOK_RESULT, message.PetBook.GroupID);
    }

    void handleGCPushPetBookInfo(int msgId, GCPushPetBookInfo message)
    {
        const int complete = 0;
        if (message.Operate == complete) dictBooks.Clear();
        foreach (var book in message.petBooksList) dictBooks[book.GroupID] = book;
        Manager.CheckRedPoint();
    }

    void SetSkill(int grid, int skillId, string notification)
    {
        Manager.UpdateSkill(grid, skillId);
        Changed(notification, grid);
        Tell(PET_SKILL_EFFECT, grid);
    }

    void Changed(string notification, object? content = null)
    {
        Tell(notification, content);
        Manager.CheckRedPoint();
    }
}
