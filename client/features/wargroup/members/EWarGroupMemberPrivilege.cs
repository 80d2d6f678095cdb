/// <summary>What a seat in a war group may allow.</summary>
public enum EWarGroupMemberPrivilege
{
    Privilege_None, Privilege_AgreeApply, Privilege_KickOutMember, Privilege_SetPosition, Privilege_ModifyName,
    Privilege_ModifyDecalare, Privilege_UplevelBuild, Privilege_SetSkill, Privilege_SendMessage, Privilege_Fortess,
}
