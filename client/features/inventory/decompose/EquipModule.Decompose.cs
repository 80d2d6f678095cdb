/// <summary>The pieces that may be taken apart for silver, shown on the right, and those that the player has chosen, on the left.</summary>
public sealed partial class EquipModule
{
    const int slotsInLine = 5;

    EquipDecomposeData?[] composeArray = [], uncomposeArray = [];
    List<int> decomposeQualityList = [];

    IEnumerable<EquipDecomposeData> ChosenPieces => uncomposeArray.OfType<EquipDecomposeData>();

    /// <summary>Takes what lies in the bag now; gives the number of slots on each side.</summary>
    /// <param name="keepsChosen">False begins with nothing chosen.</param>
    public int InitDecompose(bool keepsChosen = false)
    {
        var bag = ModuleHelper.packageModule!;
        int slots = (bag.openNum + slotsInLine - 1) / slotsInLine * slotsInLine;
        HashSet<long> chosen = keepsChosen ? [.. ChosenPieces.Select(piece => piece.Info.Pid)] : [];
        var sides = bag.GetAllCanDecomposeEquips().ToLookup(piece => chosen.Contains(piece.Info.Pid));
        composeArray = Side(sides[false]);
        uncomposeArray = Side(sides[true]);
        return slots;

        EquipDecomposeData?[] Side(IEnumerable<EquipDecomposeData> pieces)
        {
            EquipDecomposeData?[] side = [.. pieces];
            Array.Resize(ref side, slots);
            return side;
        }
    }

    public EquipDecomposeData? GetDecomposeData(int index) => composeArray.ElementAtOrDefault(index);

    public EquipDecomposeData? GetUnDecomposeData(int index) => uncomposeArray.ElementAtOrDefault(index);

    public long GetDecomposeMoney() => ChosenPieces.Sum(piece => (long)piece.Data.Price);

    public bool IsDecomposeLeftNotEmpty() => ChosenPieces.Any();

    /// <summary>Those that were ticked the last time.</summary>
    public List<int> GetDecomposeQualityList() => decomposeQualityList;

    /// <summary>Chooses all pieces of these qualities; asks first when one is among them that the player would miss.</summary>
    public void DecomposeRightToLeft(int[] qualities)
    {
        var missed = composeArray.Where(IsMeant).Select(piece => piece!.Info).Where(IsUpgraded).ToList();
        if (missed is []) Move();
        else Question.Ask(PartingWith(missed), Move);

        bool IsMeant(EquipDecomposeData? piece) => piece is not null && qualities.Contains(piece.Data.Quality);

        void Move()
        {
            if (MovePieces(composeArray, uncomposeArray, IsMeant)) TellMoved(LangStringDefine.Decompose_PutIn);
        }
    }

    public void DecomposeRightToLeft(long pid)
    {
        MovePieces(composeArray, uncomposeArray, piece => piece.Info.Pid == pid);
        TellMoved(LangStringDefine.Decompose_PutIn);
    }

    public void DecomposeLeftToRight(long pid)
    {
        MovePieces(uncomposeArray, composeArray, piece => piece.Info.Pid == pid);
        TellMoved(LangStringDefine.Decompose_TakenOut);
    }

    /// <summary>Asks the player, then the server, which remembers the ticked qualities.</summary>
    public void SendDecompose(List<int> qualities)
    {
        var wish = new CGSellEquipAuto();
        foreach (var piece in ChosenPieces) wish.AddPidList(piece.Info.Pid);
        if (wish.pidListCount == 0)
        {
            MessageTipsManager.ShowMessage(LangStringDefine.Decompose_NothingChosen);
            return;
        }
        Question.Ask(LangStringDefine.Decompose_Confirm, Decompose);

        void Decompose()
        {
            decomposeQualityList = [.. qualities];
            foreach (int quality in qualities) wish.AddQualityList(quality);
            LogCtrl.Debug("发送分解装备个数：" + wish.pidListCount);
            Send(wish);
        }
    }

    void RegisterDecomposeHandlers()
    {
        NetManager.Instance.Register<GCSellEquipAuto>(handleGCSellEquipAuto);
        NetManager.Instance.Register<GCPushQualityList>(handleGCPushQualityList);
    }

    void handleGCSellEquipAuto(GCSellEquipAuto reply)
    {
        if (!NetManager.ResultSuccess(reply.Result)) return;
        Array.Clear(uncomposeArray);
        Post(NotificationNames.EQUIP_REFRESH_DECOMPOSE);
    }

    void handleGCPushQualityList(GCPushQualityList push) => decomposeQualityList = [.. push.qualityListList];

    /// <summary>Into the first empty slots; there is always room, as both sides are of one size. False when none was meant.</summary>
    static bool MovePieces(EquipDecomposeData?[] from, EquipDecomposeData?[] to, Predicate<EquipDecomposeData> meant)
    {
        bool any = false;
        for (int slot = 0; slot < from.Length; slot++)
        {
            if (from[slot] is not { } piece || !meant(piece)) continue;
            to[Array.IndexOf(to, null)] = piece;
            (from[slot], any) = (null, true);
        }
        return any;
    }

    static void TellMoved(int tip)
    {
        Post(NotificationNames.EQUIP_REFRESH_DECOMPOSE);
        MessageTipsManager.ShowMessage(tip);
    }
}
