/*
 * Builds the tip of one piece from top to bottom and then fits the frame to it. Init stores the
 * piece, and its steps fill the head, append the attributes, gems and remarks as lines, and call
 * Fit last, when the full height can be known. The steps share filled, the height settled so far,
 * and lastLine, the line whose height is still to be added. Each line goes through AddLine, which
 * keeps the two in step.
 */
using Engine.UI;
using static EnumEquipPropViewType;
using static LangStringDefine;

/// <summary>All that there is to say about one piece. What doesn't fit between its head and its price scrolls.</summary>
public sealed class EquipTipsDetails : Component
{
    const float tallest = 675;
    const int plainMake = 1;

    [Child("item")] readonly UIItemNormalScr slot = null!;
    [Child("pieceName")] readonly Label title = null!;
    [Child("part")] readonly Label part = null!;
    [Child("level")] readonly Label level = null!;
    [Child("score")] readonly Label score = null!;
    [Child("race")] readonly Label race = null!;
    [Child("worn")] readonly Node wornMark = null!;
    [Child("View")] readonly ScrollView view = null!;
    [Child("View/lines")] readonly Node lines = null!;
    [Child("foot")] readonly Node foot = null!;
    [Child("foot/price")] readonly Label price = null!;
    [Child("foot/money")] readonly Picture money = null!;

    EquipPrototype ep = null!;
    EquipInfo equipInfo = null!;
    EnumItemViewType viewType;
    /// <summary>
    /// Null when the last entry, such as a gem, has already been counted in filled.
    /// </summary>
    EquipDescItem? lastLine;
    float filled;

    public Widget Frame => Node.Get<Widget>()!;

    /// <summary>Fills it, once. The piece may come from another player's link: what no table knows is left out.</summary>
    public void Init(EquipPrototype row, EnumItemViewType seenAs, EquipInfo piece, PackageItem? packItem,
        List<GemHoleData> holeList, int playerLevel)
    {
        (ep, viewType, equipInfo) = (row, seenAs, piece);
        // The order of these calls is the order on the screen, and Fit needs all the lines in
        // place.
        ShowHead();
        ShowAttributes();
        ShowHoles(holeList, playerLevel);
        ShowFurther(packItem);
        Fit();
    }

    void ShowHead()
    {
        // This is the level of the player who looks, and colours the required level; the gems are
        // given the level passed to Init instead. Without a user it is 0.
        int playerLevel = EntityManager.User?.GetIntAttribute((int)EnumAttributeType.Level) ?? 0;
        title.Text = equipInfo.Rlevel > 0 ? $"{ep.ColouredName()} +{equipInfo.Rlevel}" : ep.ColouredName();
        wornMark.Active = viewType == EnumItemViewType.Self;
        part.Text = ep.PartDescId == 0 ? "" : ep.PartDesc;
        level.Text = UIUtility.GetConditionStr(Lang.SomeLevel.With(ep.Level), playerLevel >= ep.Level);
        score.Text = EquipEx.ScoreText(equipInfo);
        int people = ep.Race switch { 1 => EquipForFirstRace, 2 => EquipForSecondRace, _ => EquipForAll };
        // A named wearer replaces the race, and then no check of the race colours the text.
        race.Text = ep.Wearer is { Length: > 0 } wearer
            ? wearer : UIUtility.GetConditionStr(GetString(people), EquipModule.Instance.IsYourRace(ep.Race));
        price.Text = $"[C7B898]{Lang.Sale}[-]{ep.Price}";
        CostMoneyHelper.SetMoneyIcon(money, EnumAttributeType.Coin);
        UIItemFreshUtility.FreshConfEquip(slot, ep.PrototypeId);
        slot.SetScrMemberInfo(EItemInfoType.UnUseable, !ep.FitsProfession);
        slot.SetScrMemberInfo(EItemInfoType.Bind, equipInfo.IsBinding == 1);
    }

    void ShowAttributes()
    {
        // Fighting and attributes without a name are dropped here, so the bonus blocks below,
        // which use the same values, leave them out too.
        var values = EquipEx.GetEquipValue(equipInfo).Where(value => IsKnown(value.Key)).ToDictionary();
        if (values.Count > 0) Block(Lang.Equip_Basic_Prop, Base);
        // The upper end of an attack is skipped when its lower end is present, as that line shows
        // both. An upper end on its own still gets a line.
        foreach (var (key, value) in values)
            if (!values.Keys.Any(other => EquipDescItem.PartnerOf(other) == key))
                NewLine().InitProp(key, value, values.GetValueOrDefault(EquipDescItem.PartnerOf(key)), ep, viewType, Base);

        if (equipInfo.Rlevel > 0)
        {
            Block(Lang.Equip_Refine_Prop, Strength);
            NewLine().InitRefineStar(equipInfo.Rlevel, ep.AwakeMax);
            // Bonuses carry no upper value, so the two ends of an attack get a line each here.
            foreach (int key in values.Keys) Bonus(key, EquipModule.CalculateQianghua(key, ep.AwakeGroupId, equipInfo.Rlevel), Strength);
        }
        // A level without a row gets no block at all.
        if (EquipStrengthenPrototype.Of(equipInfo.Slevel) is not null)
        {
            Block($"{Lang.Equip_Strength_Level_With_Mark} ({equipInfo.Slevel}/{ep.StrengthenMax})", Lianjin);
            foreach (var (key, value) in values) Bonus(key, EquipModule.CalculateLianjin(value, equipInfo.Slevel), Lianjin);
        }
        if (equipInfo.saveWashInfoListList.Count > 0) Block(Lang.Equip_Extra_Prop_Title, Wash);
        foreach (var line in equipInfo.saveWashInfoListList.Where(line => IsKnown(line.AttrId)))
            NewLine().InitWashProp(line.AttrId, line.AttrVal, ep.PrototypeId);
    }

    void ShowHoles(List<GemHoleData> holes, int ownersLevel)
    {
        if (holes.Count > 0) Block(Lang.Gem, Lianjin);
        foreach (var hole in holes)
        {
            var line = lines.AddChild(UIUtility.LoadUIControl("GemTipsItem")!);
            line.Get<GemTipsItem>()!.Init(hole, ownersLevel);
            // A gem's control has its full height at once, so it is counted here and lastLine
            // stays null.
            AddLine(line, line.Get<Widget>()!.Height);
        }
    }

    void ShowFurther(PackageItem? packItem)
    {
        if (lines.Children.Count > 0) NewLine().InitLine();
        // The name goes through Markup.Literal because these labels read bracketed text as markup.
        if (!string.IsNullOrEmpty(equipInfo.MakerName))
            NewLine().InitDesc((equipInfo.MakeType == plainMake ? Lang.EquipMadeBy : Lang.EquipMasterworkOf)
                .With(Markup.Literal(equipInfo.MakerName)));
        if (SkillLogicPrototype.Of(equipInfo.SkillID) is { } skill)
            NewLine().InitDesc(Lang.EquipSkillLine.With(skill.Name, skill.Desc));
        if (ep.IsAuction == 0) NewLine().InitDesc(UIUtility.GetConditionStr(Lang.Equip_Forbid_Sale, meetCondition: false));
        if (ep.Desc != "") NewLine().InitDesc(ep.Desc);
        // The time is shown only if the package item is this very piece and has a limit.
        if (packItem is { upShelfLimitTime: > 0 } && packItem.pid == equipInfo.Pid)
            NewLine().InitDesc(Lang.MarketStall_UpShelTime.With(TimeManager.Instance.GetTimeSecondFormatNew(packItem.upShelfLimitTime)));
    }

    static bool IsKnown(int key) => key != (int)EnumAttributeType.Fighting && CharacterHelp.GetAttributeName(key) != "";

    void Block(string name, EnumEquipPropViewType block)
    {
        // The base block comes first and needs no rule above it.
        if (block != Base) NewLine().InitLine();
        NewLine().InitTitle(name, block);
    }

    void Bonus(int key, int bonus, EnumEquipPropViewType block)
    {
        if (bonus != 0) NewLine().InitProp(key, bonus, 0, ep, viewType, block);
    }

    EquipDescItem NewLine()
    {
        var line = lines.AddChild(UIUtility.LoadUIControl("Equip_Desc_Item")!).Get<EquipDescItem>()!;
        // AddLine must run before lastLine is replaced, because it settles the height of the line
        // before.
        AddLine(line.Node, 0);
        return lastLine = line;
    }

    /// <summary>
    /// Puts something below all before it. A line of words knows its height only when it is filled, so it counts with the next.
    /// </summary>
    void AddLine(Node node, float height)
    {
        // After a title of 30 the next line lies at -30. If that line is 20 high and a gem of 50
        // follows, the gem lies at -50 and the line after it at -100.
        filled += lastLine?.Height ?? 0;
        node.LocalPosition = new(0, -filled, 0);
        (filled, lastLine) = (filled + height, null);
    }

    void Fit()
    {
        var window = view.Panel!;
        // The growth is limited by the room left to the tallest frame, and is negative for short
        // content. With a window of 200, a frame of 400 and lines of 350 it is 150; lines of 600
        // would need 400 but get 275. It has to be worked out before the frame's height changes.
        float grown = Math.Min(MathF.Ceiling(filled + (lastLine?.Height ?? 0)) - window.Size.Y, tallest - Frame.Height);
        Frame.Height += grown;
        // The clip's centre moves down by half of what its height gains, so its upper edge stays
        // in place.
        window.BaseClip += new Vector4(0, -grown / 2, 0, grown);
        foot.LocalPosition -= new Vector3(0, grown, 0);
        view.ResetPosition();
        // Below the greatest height all lines fit, so the bar is needed only once that is reached.
        view.VerticalBar!.Node.Active = Frame.Height >= tallest;
    }
}
