namespace Server;

/// <summary>Works out a pet's attributes, growth and score, and tells them.</summary>
sealed class PetSheets : Feature
{
    [Table("MonsterAttr")]
    sealed record AttributeRow([Column("baseProto")] Dictionary<Stat, long> Values);

    /// <param name="Values">Its talents stand there without what training has added.</param>
    public sealed record Numbers(Dictionary<Stat, long> Values, int Growth, long Score);

    /// <param name="changes">Of its talents, as if they were saved.</param>
    public Numbers Of(KeptPet pet, Dictionary<Stat, long>? changes = null)
    {
        var (form, sums) = (Tables.Get<PetFormRow>(pet.Form), new Sums());
        var born = Tables.Get<AttributeRow>(form.Attributes).Values;
        sums.Add(born);
        sums.Add(Tables.Get<AttributeRow>(Tables.Get<PetStageRow>(pet.Stage).Attributes).Values);
        foreach (var (grid, skill) in pet.Skills)
            if (grid >= KeptPet.FirstPassiveGrid) sums.Add(Tables.Get<BuffRow>(skill).Gains);

        long growth = 0;
        foreach (var row in Tables.All<PetTalentRow>())
        {
            long points = born[row.Talent] + pet.Trained.GetValueOrDefault(row.Talent) + (changes?.GetValueOrDefault(row.Talent) ?? 0);
            growth += points;
            foreach (var (stat, share) in row.Gives) sums.Add(stat, (long)(share * points * pet.Level));
        }
        sums.Set(form.UsesMagic ? Stat.MinPhysicalAttack : Stat.MinMagicAttack, 0);
        sums.Set(form.UsesMagic ? Stat.MaxPhysicalAttack : Stat.MaxMagicAttack, 0);

        var values = sums.Total();
        int skillPower = Skills(pet).Values.Sum(skill => Tables.Find<PetSkillRow>(skill)?.Power ?? 0);
        return new(values, (int)growth, Get<Power>().Of(values) + skillPower);
    }

    /// <summary>By grid, with those of its form.</summary>
    public Dictionary<int, int> Skills(KeptPet pet)
    {
        var form = Tables.Get<PetFormRow>(pet.Form);
        return new(pet.Skills) { [KeptPet.NormalGrid] = form.NormalSkill, [KeptPet.BornGrid] = form.BornSkill };
    }

    public PetInfo Record(Player master)
    {
        var (pet, figure) = (master.Kept<KeptPet>(), Pet.Of(master));
        var numbers = Of(pet);
        var info = new PetInfo
        {
            PetId = figure.Id, Id = pet.Form, PetName = pet.Name, Battleflag = (int)pet.State, Exp = pet.Exp, Level = pet.Level,
            StageLevel = pet.Stage, ReliveTime = Math.Max(0, pet.RisesAt - Clock.Now), PetGrow = numbers.Growth, FightScore = numbers.Score,
            Hp = (int)figure.Sheet[Stat.HP], Mp = (int)figure.Sheet[Stat.MP],
        };
        foreach (var (grid, skill) in Skills(pet)) info.AddSkillInfo(new() { Grid = grid, SkillSid = skill });
        pet.Forms.ForEach(form => info.AddModelList(form));
        ToWire(numbers.Values).ForEach(value => info.AddAttribute2(value));
        ToWire(pet.Trained).ForEach(value => info.AddAttributeTrain(value));
        return info;
    }

    /// <summary>To be called before a result is sent: a client's pages redraw only on that.</summary>
    public void Push(Player master)
    {
        var pet = master.Kept<KeptPet>();
        var numbers = Of(pet);
        var push = new GCPushAttrChange { PetGrow = numbers.Growth, FightScore = numbers.Score };

        // A client keeps what isn't named, so what a replaced skill gave is told as 0.
        foreach (var stat in Enum.GetValues<Stat>().Where(stat => stat is >= Stat.MinPhysicalAttack and <= Stat.DamageResist))
            numbers.Values.TryAdd(stat, 0);
        ToWire(numbers.Values).ForEach(value => push.AddAttribute2(value));
        ToWire(pet.Trained).ForEach(value => push.AddAttributeTrain(value));
        Pet.Of(master).Sheet.Rework();
        master.Send(push);
    }

    public static List<AttrValue> ToWire(Dictionary<Stat, long> values) =>
        [.. values.Select(value => new AttrValue { Key = (int)value.Key, Value = int.CreateSaturating(value.Value) })];

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Pet { Master: var master }) return;
        var pet = master.Kept<KeptPet>();
        sums.Add(Of(pet).Values);
        sums.Add(Stat.MP, 0);       // only what has a sum is told, and its client casts by its mana
        sums.Set(Stat.Level, pet.Level);
        sums.Set(Stat.Camp, master.Sheet[Stat.Camp]);
        sums.Set(Stat.Speed, master.Sheet[Stat.Speed]);
    }

    [On]
    void Show(Player master, Inspected deed)
    {
        if (master.Kept<KeptPet>().Form != 0) deed.View.PetInfos = Record(master);
    }
}
