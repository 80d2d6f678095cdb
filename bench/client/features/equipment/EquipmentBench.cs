/*
 * Measures the red points and the opening of the smithy, god weapons, gems, emblems and an item's
 * tip, for a player of level 60 with nine worn pieces and a full bag. Run sets up this state
 * directly in the modules, without a server, and the state has to be complete before the first
 * measurement. Open closes all windows before it opens one, so each call begins from the same
 * state.
 */
using com.quarn.common.message;
using Engine;

namespace Bench;

/// <summary>Nine worn pieces and a bag of 200 stacks, half of them pieces, before drawing.</summary>
static class EquipmentBench
{
    public static void Run()
    {
        DeviceSettings.Current = new() { Language = EnumLanguageType.DEV };      // which has emblems
        using var game = new BenchGame();
        game.EnterCity(new(75, 0, 62));
        EntityManager.User!.EntityAttribute!.SetAttributeValue([new() { Key = (int)EnumAttributeType.Level, Value = 60 }], null);
        // Kinds run from 1103 to 1903 and ids from 1001 to 1009, clear of the bag's pieces, whose
        // ids are 1 to 100.
        for (int part = 1; part <= 9; part++) EquipModule.Instance.UpdateEquip(Piece(1003 + part * 100, pid: 1000 + part));
        FillBag();

        Measure.Call("all red points", () =>
        {
            EquipModule.Instance.CheckRedPoints();
            GodWeaponModule.Instance.CheckRedPoint();
            GemModule.Instance.CheckRedPoint();
            return null;
        });
        // Counts through the enum's values, so a page added between these two is measured too.
        for (var page = EnumEquipOperateUIType.Strengthen; page <= EnumEquipOperateUIType.Rebuild; page++)
            Measure.Call($"open the smithy on {page}", () => Open(EnumUIType.EquipOperateUI, page));
        Measure.Call("open the god weapons", () => Open(EnumUIType.GodWeaponUI));
        Measure.Call("open the gems on inlaying", () => Open(EnumUIType.GemOperateUI, EnumGemOperateType.Inlay));
        Measure.Call("open the gems on fusing", () => Open(EnumUIType.GemOperateUI, EnumGemOperateType.Fuse));
        // Comes only now, so that the red points above are measured without emblems, and those of
        // the emblems on their own.
        WakeEmblems();
        Measure.Call("the red points of three emblems with all stones", () =>
        {
            EmblemModule.Instance.CheckRedPoint();
            return null;
        });
        Measure.Call("open the emblems", () => Open(EnumUIType.EmblemUI));
        Measure.Call("open a tip beside the worn piece", () => Open(EnumUIType.EquipTipsUI, EnumItemViewType.Gift, Piece(1104, pid: 1)));
    }

    /// <summary>No piece beats a worn one and the materials lie last, so that every search goes all the way.</summary>
    static void FillBag()
    {
        // Whole division picks the ids 25000 to 25999. There has to be at least one, because the
        // stacks are shared out by the remainder of their count.
        var materials = PrototypeManager.Instance.GetTableList<ItemPrototype>().FindAll(item => item.PrototypeId / 1000 == 25);
        var bag = ModuleHelper.packageModule!;
        bag.openNum = PackageModule.TotalNum;
        for (int gid = 0; gid < bag.openNum; gid++)
        {
            var stack = new BackpackInfo { Gid = gid, Pid = gid + 1, Num = 1 };
            // Of 200 places, 0 to 99 hold pieces of one kind and 100 to 199 hold materials, 99 in
            // each stack, beginning again when the list of materials runs out.
            if (gid >= bag.openNum / 2)
                (stack.Bid, stack.Sid, stack.Num) = ((int)EnumBID.Item, materials[gid % materials.Count].PrototypeId, 99);
            else (stack.Bid, stack.Sid, stack.EquipInfo) = ((int)EnumBID.Equip, 1201, Piece(1201, stack.Pid));
            bag.RefreshPackItem(stack, default);
        }
    }

    static void WakeEmblems()
    {
        // Takes the first row of each group, so each group gets one emblem, with a stone in every
        // position that the row names.
        foreach (var row in EmblemModule.GetEmblemList().Select(group => group.First()))
        {
            var record = EmblemModule.Instance.EmblemList[row.GroupId] = new() { GroupId = row.GroupId, EmblemId = row.PrototypeId };
            foreach (var stone in row.Stones)
                record.AddStoneInfos(new() { Pos = stone.Index, StageId = stone.UpdateId, StrengthId = stone.StrengthId });
        }
    }

    static EquipInfo Piece(int sid, long pid)
    {
        var piece = new EquipInfo { Sid = sid, Pid = pid, Slevel = 7, Rlevel = 12 };
        // Takes the first number of each range instead of a random one, so pieces of one kind have
        // equal values in every run.
        foreach (var (key, range) in piece.Row()!.Value) piece.AddCharAttr(new() { Key = key, Value = range[0] });
        return piece;
    }

    /// <summary>
    /// Closing the window of the call before is part of the measured time, as are the three frames
    /// that follow the opening.
    /// </summary>
    static object? Open(EnumUIType screen, params object[] parameters)
    {
        UIControlCenter.UIManager.CloseAllUI();
        UIControlCenter.UIManager.OpenUI(screen, parameters);
        for (int frame = 0; frame < 3; frame++) Runtime.Frame(.05f);
        return null;
    }
}
