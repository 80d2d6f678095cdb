/// <summary>What the player asks for. The screens check first, and nothing waits for the answer.</summary>
public sealed partial class EquipModule
{
    /// <summary>Whether the last strengthening was asked for with protection.</summary>
    public bool IsUseStrengthProtect { get; private set; }

    static NetManager Net => NetManager.Instance;

    /// <param name="sid">Its row, for whoever calls by name: the server finds the piece without it.</param>
    public void WearEquip(int bagPos, long pid, int sid) => Send(new CGWearEquip { Gid = bagPos, Pid = pid });

    /// <summary>Puts a piece of the bag on, wherever it lies by now; one that has left the bag is left alone.</summary>
    public void WearFromBag(long pid)
    {
        if (ModuleHelper.packageModule?.GetPackItemByPid(pid) is { } item) WearEquip(item.pos, pid, item.prototypeId);
    }

    public static void UnWearEquip(int part, long pid) => Send(new CGOffEquip { Gid = part, Pid = pid });

    public void StrengthenEquip(long pid, int part, bool isUseSth)
    {
        IsUseStrengthProtect = isUseSth;
        Send(new CGStrengthenEquip { EquipStrengthen = new() { Gid = part, IsProtect = isUseSth ? 1 : 0, Pid = pid } });
    }

    public static void RefineEquip(long pid, int part) => Send(new CGRefineEquip { EquipRefine = new() { Gid = part, Pid = pid } });

    /// <summary>As far as it goes, the readiest piece first.</summary>
    public static void RefineAll() => Send(new CGRefineEquipAuto());

    /// <summary>A charm raises a worn piece by a level.</summary>
    public static void UseCharm(int charm, int part, long pid) => Send(new CGItemAddEquipGodLevel { Sid = charm, Gid = part, Pid = pid });

    public static void ForgeEquip(int recipe, int kind) => Send(new CGMakeEquip { Id = recipe, Type = kind });

    public static void WashEquip(int part, long pid, IEnumerable<int> lockAttr)
    {
        var wish = new CGWashEquip { Gid = part, Pid = pid };
        foreach (int attribute in lockAttr) wish.AddLockAttrList(attribute);
        Send(wish);
    }

    public static void SaveWashEquip(int part, long pid) => Send(new CGSaveWashEquip { Gid = part, Pid = pid });

    /// <summary>The worn piece gets the upgrades of the one in that slot of the bag.</summary>
    public static void InheritEquip(int part, long wearPid, int pos, long pid) =>
        Send(new CGExtendEquip { GidWear = part, PidWear = wearPid, Gid = pos, Pid = pid });

    public static void AdvanceEquip(int part, long pid) => Send(new CGEquipUpLevel { Gid = part, Pid = pid });

    public static void RebuildEquip(int part, long pid) => Send(new CGEquipRecast { Gid = part, Pid = pid });
}
