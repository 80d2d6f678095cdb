namespace Server;

/// <summary>He has put a potion at hand.</summary>
public sealed record ChosePotion : Deed;

/// <summary>Keeps what a player has chosen for the auto-battle, and his potions at hand. The fighting is all his client's.</summary>
sealed class AutoBattles : Feature
{
    const int range = 1001, pickUp = 1002, others = 1003;       // kinds of options
    const int potionSlots = 4, firstThreshold = 50;
    const int firstAtHand = 1, secondAtHand = 2;

    [Table("HangUp")]
    sealed record OptionRow(int Type, int Param, bool IsDefault);

    [Table("Hangupdrug")]
    sealed record PotionRow(int Id, [Column("groupId")] int Slot, [Column("itemId")] int[] Items);

    [Table("Drug")]
    sealed record AtHandRow([Column("type")] int Place, [Column("itemId")] int[] Items);

    /// <param name="IsFound">He has left the choice to <see cref="Offer"/>.</param>
    sealed record Potion(int Row, int Below, bool IsOn, bool IsFound = false);

    sealed class Habits
    {
        /// <summary>By kind; the table's defaults hold for a kind that was never saved.</summary>
        public Dictionary<int, int[]> Options = [];

        public Dictionary<int, Potion> Potions = [];

        /// <summary>By group of skills: whether it is cast.</summary>
        public Dictionary<int, bool> Skills = [];

        /// <summary>Items, by their place on the main screen; 0 for the best that he may drink.</summary>
        public Dictionary<int, int> AtHand = [];
    }

    public bool HasChosenPotion(Player player) => player.Kept<Habits>().AtHand.ContainsKey(firstAtHand);

    [Tells(Arrival.QuickPotions)]
    void TellAtHand(Player player)
    {
        player.Send(new GCLoginPushDrug { DrugId = AtHand(player, firstAtHand) });
        player.Send(new GCLoginPushDrugGroup { DrugGroup = AtHand(player, secondAtHand) });
    }

    [On] void TellAtHand(Player player, PassedLesson deed) => TellAtHand(player);

    /// <summary>Who has skipped the lesson in which he would have chosen has the best that he may drink.</summary>
    int AtHand(Player player, int place)
    {
        const int lesson = 6;
        bool hasChosen = player.Kept<Habits>().AtHand.TryGetValue(place, out int chosen);
        return chosen > 0 ? chosen : hasChosen || Get<Guides>().HasPassed(player, lesson) ? Best(player, place) : 0;
    }

    int Best(Player player, int place) => Tables.All<AtHandRow>()
        .Where(row => row.Place == place).SelectMany(row => row.Items).LastOrDefault(item => MayDrink(player, item));

    /// <summary>The strongest that he may drink lie at hand.</summary>
    [On]
    void Season(Player player, Seasoned deed)
    {
        foreach (var row in Tables.All<AtHandRow>().Where(row => Tables.Get<UsableRow>(row.Items[0]).Level <= deed.Level))
            player.Kept<Habits>().AtHand[row.Place] = row.Items[0];
    }

    [Tells(Arrival.AutoBattle)]
    void Tell(Player player)
    {
        var habits = player.Kept<Habits>();
        var info = new GCHangupInfo { Range = Ticked(range).FirstOrDefault(), SkillState = habits.Skills.Count > 0 ? 1 : 0 };
        foreach (int quality in Ticked(pickUp)) info.AddPickUp(quality);
        foreach (int option in Ticked(others)) info.AddFightSets(option);
        foreach (var (group, isOn) in habits.Skills) info.AddSkillInfo(new() { SkillSid = group, State = isOn ? 1 : 0 });
        foreach (int slot in Enumerable.Range(1, potionSlots))
        {
            var potion = habits.Potions.GetValueOrDefault(slot) ?? new(Row: 0, firstThreshold, IsOn: false);
            info.AddAutoMediInfo(
                new() { Type = slot, HpMedicineId = potion.Row, HpOdds = potion.Below, AutoMedicine = potion.IsOn ? 1 : 0 });
        }
        player.Send(info);

        IEnumerable<int> Ticked(int kind) =>
            habits.Options.GetValueOrDefault(kind) ?? Offered(kind).Where(row => row.IsDefault).Select(row => row.Param);
    }

    [On]
    void Ask(Player player, CGHangupInfoMsg wish) => Tell(player);

    [On]
    void KeepOptions(Player player, CGUpdateHangupInfoMsg wish)
    {
        int[] ticked = [.. Offered(wish.Type).Select(row => row.Param).Intersect(wish.paramList)];
        Require(wish.Type is pickUp or others || ticked.Length == 1, Refusal.Silent);
        player.Kept<Habits>().Options[wish.Type] = ticked;
    }

    [On]
    void KeepPotions(Player player, CGSetAutoMedicineMsg wish)
    {
        foreach (var setting in wish.autoMediInfoList.Where(setting => setting.Type is >= 1 and <= potionSlots))
        {
            int row = Tables.Find<PotionRow>(setting.HpMedicineId)?.Slot == setting.Type ? setting.HpMedicineId : 0;
            bool isOn = setting.AutoMedicine == 1 && row > 0;
            var (potions, chosen) = (player.Kept<Habits>().Potions, new Potion(row, Math.Clamp(setting.HpOdds, 0, 100), isOn));
            if (chosen with { IsFound = true } != potions.GetValueOrDefault(setting.Type)) potions[setting.Type] = chosen;
        }
    }

    [On]
    void Offer(Player player, Gained deed)
    {
        if (deed.Good.Kind == EnumBID.Item) Offer(player, deed.Good.Id);
    }

    [On] void Offer(Player player, ItemUsed use) => Offer(player, use.Item.Id);

    /// <summary>He may drink stronger ones now.</summary>
    [On]
    void Offer(Player player, Levelled deed)
    {
        foreach (int potion in Tables.All<AtHandRow>().SelectMany(row => row.Items))
            if (Tables.Get<UsableRow>(potion).Level is var level && level > deed.From && level <= deed.To) Offer(player, potion);
    }

    /// <summary>Who has chosen no potion drinks the best that he has, also when a better one has run out.</summary>
    void Offer(Player player, int item)
    {
        if (player.IsResident) return;
        bool hasArrived = player is { Place: not null, IsLoading: false };
        if (hasArrived && Tables.All<AtHandRow>().Any(row => row.Items.Contains(item))) TellAtHand(player);
        if (Tables.All<PotionRow>().FirstOrDefault(row => row.Items.Contains(item)) is not { Slot: var slot }) return;
        var potions = player.Kept<Habits>().Potions;
        var now = potions.GetValueOrDefault(slot);
        if (now is { Row: > 0, IsFound: false }) return;
        var best = Tables.All<PotionRow>()
            .Where(row => row.Slot == slot && row.Items.Any(potion => MayDrink(player, potion))).MaxBy(row => row.Id);
        if (best is null || best.Id == now?.Row) return;
        potions[slot] = new(best.Id, firstThreshold, IsOn: true, IsFound: true);
        if (hasArrived) Tell(player);
    }

    bool MayDrink(Player player, int item) =>
        player.Kept<Bag>().Count(item) > 0 && player.Level >= Tables.Get<UsableRow>(item).Level;

    [On]
    void KeepSkills(Player player, CGSetUseSkillMsg wish)
    {
        var groups = Tables.All<SkillRow>().Select(skill => skill.Group).ToHashSet();
        foreach (var state in wish.skillInfoList.Where(state => groups.Contains(state.SkillSid)))
            player.Kept<Habits>().Skills[state.SkillSid] = state.State == 1;
    }

    [On]
    void KeepFirst(Player player, CGSetDrug wish) => PutAtHand(player, firstAtHand, wish.DrugId);

    [On]
    void KeepSecond(Player player, CGSetDrugGroup wish) => PutAtHand(player, secondAtHand, wish.DrugGroup);

    /// <summary>Who takes the best that he has goes on to a better one when he finds it.</summary>
    void PutAtHand(Player player, int place, int item)
    {
        var potion = Need(Tables.All<AtHandRow>().FirstOrDefault(row => row.Place == place && row.Items.Contains(item)), Refusal.NoClick);
        player.Kept<Habits>().AtHand[place] = potion.Items.Contains(Best(player, place)) ? 0 : item;
        player.Did(new ChosePotion());
    }

    IEnumerable<OptionRow> Offered(int kind) => Tables.All<OptionRow>().Where(row => row.Type == kind);
}
