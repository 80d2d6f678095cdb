namespace Server;

/// <summary>He has taken another shape, and not on loan.</summary>
public sealed record Transformed : Deed;

/// <summary>Fills a player's spirit with each of his blows, and transforms him for a while when it is full.</summary>
public sealed class Transformations : Feature
{
    const int function = 503, seconds = 30, spiritOfABlow = 2, fullSpirit = 2024;

    sealed class Shape
    {
        public int Form;
        public Alarm? Ending;
    }

    /// <summary>Saved only when he leaves: it changes with every blow.</summary>
    sealed class Spirit
    {
        public long Points;
        public bool HasTransformed;
    }

    long Full => Tables.Setting<long>(fullSpirit);

    /// <summary>0 in his own shape.</summary>
    public static int FormOf(Player player) => player.Note<Shape>().Form;

    public static bool HasTransformed(Player player) => player.Kept<Spirit>().HasTransformed;

    /// <summary>Gives him his own shape back, also before its time.</summary>
    public void End(Player player)
    {
        if (FormOf(player) == 0) return;
        player.Note<Shape>().Ending?.Cancel();
        Get<Buffs>().Take(player, Get<Wardrobe>().Row(LookKind.Form, FormOf(player)).BuffId);
        player.Send(new GCPushEndTransformers());
        Become(player, 0);
    }

    protected internal override void Dress(ChangeEquipInfo looks, Player player) => looks.Transformers = FormOf(player);

    protected internal override void AddTo(Sums sums, Figure figure)
    {
        if (figure is not Player player) return;
        bool isFirst = !HasTransformed(player) && Get<Functions>().IsOpen(player, function);        // he can try it at once
        sums.Add(Stat.SP, isFirst ? Full : player.Kept<Spirit>().Points);
    }

    [On]
    static void Keep(Player player, LoggedOut deed) => player.Kept<Spirit>().Points = player.Sheet[Stat.SP];

    [On]
    void Gather(Figure victim, Hurt deed)
    {
        if (deed.By is not Player { IsResident: false } player || FormOf(player) > 0 || !Get<Functions>().IsOpen(player, function)) return;
        player.Sheet[Stat.SP] = Math.Min(Full, player.Sheet[Stat.SP] + spiritOfABlow);
    }

    [On]
    void Transform(Player player, CGTransformers wish)
    {
        Require(player.IsAlive && FormOf(player) == 0, Texts.Transform_ING);
        if (!Get<FirstBattle>().LendsTransformation(player, wish.TransId)) SpendSpirit(player, wish.TransId);
        Riding.Dismount(player);
        player.Send(new GCPushTransformers { Result = 1, TransId = wish.TransId });
        Become(player, wish.TransId);
        Get<Buffs>().Give(player, Get<Wardrobe>().Row(LookKind.Form, wish.TransId).BuffId, seconds: seconds);
        player.Note<Shape>().Ending = Clock.After(seconds, () => End(player));
    }

    void SpendSpirit(Player player, int form)
    {
        Get<Functions>().RequireOpen(player, function);
        Require(player.Kept<Closet>().Forms.Until.ContainsKey(form), Texts.Transform_Not_Get);
        Require(player.Sheet[Stat.SP] >= Full, Texts.Transform_Not_Enough_Sp);
        var spirit = player.Kept<Spirit>();
        player.Sheet[Stat.SP] = spirit.Points = 0;
        spirit.HasTransformed = true;
        player.Did(new Transformed());
    }

    static void Become(Player player, int form)
    {
        player.Note<Shape>().Form = form;
        player.Redress();
    }
}
