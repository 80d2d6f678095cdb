/// <summary>The player's pet as the server has told of it, and what screens and fights ask about it.</summary>
public sealed partial class PetManager : Singleton<PetManager>
{
    const int on = 1, off = 2;      // in the store

    readonly List<int> lsHuanhua = [];
    long _petEntityId;
    EnumPetFightState _fightState;

    /// <summary>As on the wire.</summary>
    public enum EnumPetFightState { Rest, Fight, Dead }

    public PetData Pet { get; } = new();

    public bool IsInit { get; private set; }

    /// <summary>The window opens as soon as the server has told of the pet.</summary>
    public bool IsOpenUI { get; set; }

    /// <summary>None while it is out of view.</summary>
    public UserPetEntity? PetEntity => EntityManager.Instance.GetEntity(_petEntityId) as UserPetEntity;

    public string Name => Pet.Name;
    public int PrototypeId => Pet.PrototypeId;
    public int Level => Pet.Level;
    public int StageLevel => Pet.StageLevel;
    public int GrowNum => Pet.GrowNum;
    public long FightScore => Pet.FightScore;
    public long Exp { get; private set; }
    public long NeededExp => PetExpPrototype.Of(Level)?.Exp ?? 0;
    public long Hp { get; private set; }
    public long Mp { get; private set; }

    /// <summary>A click feeds it until its next level. Kept for each character.</summary>
    public bool IsUp
    {
        get => Store.GetInt(IsUpKey, on) == on;
        set => Store.SetInt(IsUpKey, value ? on : off);
    }

    /// <summary>When it was last trained, in the engine's seconds.</summary>
    public double LastWashTime { get; set; } = double.NegativeInfinity;

    /// <summary>It waits to be revived.</summary>
    public bool IsDead { get; private set; }

    /// <summary>When it will be, in milliseconds of the engine's clock.</summary>
    public long LiveTime { get; private set; }

    static string IsUpKey => $"{ModuleHelper.loginModule?.CurPlayerId}_PetIsUp";

    public EnumPetFightState GetPetState() => _fightState;

    public bool IsUserPet(long id) => id == _petEntityId;

    public void InitPet(GCPetInfoBack? message)
    {
        IsInit = true;
        if (message is not { HasPetInfos: true, PetInfos: var info }) return;
        if (info.HasPetId) _petEntityId = info.PetId;
        if (info.HasBattleflag) SetState(info.Battleflag, info.ReliveTime);
        if (info.HasExp) Exp = info.Exp;
        if (info.HasHp) Hp = info.Hp;
        if (info.HasMp) Mp = info.Mp;
        Pet.Take(info);
        if (info is { HasLevel: true, Level: 1 }) TranslateName();
        InitSkillInstance();
        foreach (int form in info.modelListList) UpdateHuanhua(form);
        MessageController.Instance.SendNotification(NotificationNames.PET_DEAD);
    }

    /// <summary>A pet that still has the Chinese name of its form asks for that of the player's language.</summary>
    public void TranslateName()
    {
        bool readsChinese = Game.Instance is { ShowLanguage: DeviceLanguage.ChineseSimplified } or { languageType: EnumLanguageType.CN };
        if (!readsChinese && Pet.Form is { } form && form.cnName == Name) PetModule.SendRenameMsg(form.Name);
    }

    public void CallPet(GCCallPetResult result) => _fightState = (EnumPetFightState)result.Type;

    public void UpdatePetStatus(GCPushPetIsLive push) => SetState(push.Battleflag, push.ReliveTime);

    public void UpdatePetAttribute(GCPushAttrChange push) => Pet.Take(push);

    public void UpdatePetExp(GCPetAddExpResult result) => (Pet.Level, Exp) = (result.Level, result.Exp);

    public void UpdateStageLevel(GCUpStageResult result)
    {
        if (result.HasStageLevel) Pet.StageLevel = result.StageLevel;
    }

    public void UpdatePetHuanhua(GCPetChangeResult result)
    {
        if (result.HasPetSid) Pet.PrototypeId = result.PetSid;
        if (result.HasPetName) Pet.Name = result.PetName;
        UpdateHuanhua(PrototypeId);
        if (Pet.Form is not { } form) return;
        UpdateSkill(PetSkill.NormalGrid, form.NormalSkill);
        UpdateSkill(PetSkill.BornGrid, form.BornSkill);
    }

    public void UpdateHuanhua(int form)
    {
        if (!IsAlreadyHuanhua(form)) lsHuanhua.Add(form);
    }

    public bool IsAlreadyHuanhua(int form) => lsHuanhua.Contains(form);

    public void CreatePet(PBCharacterInfo record)
    {
        var entity = EntityManager.Instance.CreateUserPet(record);
        PetFollowDirector.Instance.StartFollow();
        MessageController.Instance.SendNotification(NotificationNames.REFRESH_PET_ATTRIBUTE, this);
        int effect = SystemPrototype.GetIntParam(SystemPrototype.PetFightEffect);
        ParticelAttachManager.Instance.AddAttachFxByEffectID(effect, entity?.entityId ?? 0);
    }

    public void ShowDeadMessage()
    {
        if (_fightState == EnumPetFightState.Dead) MessageTipsManager.ShowMessage(LangStringDefine.PetIsDead);
    }

    public void OpenPetUI(PetPage page = PetPage.Attributes)
    {
        IsOpenUI = !IsInit;
        if (IsInit) Screens.OpenMutexUI(EnumUIType.PetUI, [(int)page]);
        else PetModule.SendGetPetInfo();
    }

    public override void On_Update(float ElapsedSeconds)
    {
        if (!IsDead || Clock.Time * 1000 < LiveTime) return;
        PetModule.SendRevive();
        LogCtrl.Debug("The pet asks to rise.");
        IsDead = false;
    }

    /// <param name="wait">Milliseconds until a dead pet may rise.</param>
    void SetState(int state, long wait)
    {
        _fightState = (EnumPetFightState)state;
        IsDead = _fightState == EnumPetFightState.Dead;
        if (IsDead) LiveTime = wait + (long)Math.Ceiling(Clock.Time * 1000);
    }
}
