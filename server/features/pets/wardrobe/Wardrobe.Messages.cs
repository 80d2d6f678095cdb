namespace Server;

/// <summary>Each kind of look has messages of its own.</summary>
public sealed partial class Wardrobe
{
    [On] void BuyFashion(Player player, CGExteriorUnlockMsg wish) => Buy(player, LookKind.Fashion, wish.ExteriorId);
    [On] void BuyMount(Player player, CGMountUnlockMsg wish) => Buy(player, LookKind.Mount, wish.MountId);
    [On] void BuyWings(Player player, CGWingsUnlockMsg wish) => Buy(player, LookKind.Wings, wish.WingsId);

    [On] static void WearFashion(Player player, CGEquipExteriorMsg wish) => Wear(player, LookKind.Fashion, wish.ExteriorId);
    [On] static void WearMount(Player player, CGEquipMountMsg wish) => Wear(player, LookKind.Mount, wish.MountId);
    [On] static void WearWings(Player player, CGEquipWingsMsg wish) => Wear(player, LookKind.Wings, wish.WingsId);

    [On] static void DoffFashion(Player player, CGDebugExteriorMsg wish) => Wear(player, LookKind.Fashion, 0);
    [On] static void DoffMount(Player player, CGDebugMountMsg wish) => Wear(player, LookKind.Mount, 0);
    [On] static void DoffWings(Player player, CGDebugWingsMsg wish) => Wear(player, LookKind.Wings, 0);

    /// <summary>Buys a transformation, chooses it, or lays the chosen one down.</summary>
    [On]
    void ChangeForm(Player player, CGChanging wish)
    {
        var forms = player.Kept<Closet>().Forms;
        if (!forms.Until.ContainsKey(wish.TransId)) Buy(player, LookKind.Form, wish.TransId);
        else Wear(player, LookKind.Form, forms.Worn == wish.TransId ? 0 : wish.TransId);
    }

    static void TellUnlocked(Player player, LookKind kind, int id)
    {
        long until = player.Kept<Closet>().Of(kind).Until[id];
        switch (kind)
        {
            case LookKind.Fashion: player.Send(new GCExteriorUnlockResult { Result = 1, ExteriorId = id, TimeLimit = until }); break;
            case LookKind.Mount: player.Send(new GCMountUnlockResult { Result = 1, MountId = id, TimeLimit = until }); break;
            case LookKind.Wings: player.Send(new GCWingsUnlockResult { Result = 1, WingsId = id, TimeLimit = until }); break;
            default: Wear(player, kind, id); break;
        }
    }

    /// <summary>The whole list, after a purchase too: the new row may have taken the place of a shorter one.</summary>
    static void TellAll(Player player, LookKind kind)
    {
        var rack = player.Kept<Closet>().Of(kind);
        player.Send(kind switch
        {
            LookKind.Fashion => Fill(new GCExteriorInfo { EquipExteriorId = rack.Worn },
                (all, id, until) => all.AddExteriorInfo(new() { ExteriorId = id, TimeLimit = until })),
            LookKind.Mount => Fill(new GCMountInfo { EquipMountId = rack.Worn },
                (all, id, until) => all.AddMountInfo(new() { MountId = id, TimeLimit = until })),
            LookKind.Wings => Fill(new GCWingsInfo { EquipWingsId = rack.Worn },
                (all, id, until) => all.AddWingsInfo(new() { WingsId = id, TimeLimit = until })),
            _ => Fill(new GCInitTransformers
                { Result = 1, TransId = rack.Worn, IsTransformers = Transformations.FormOf(player) > 0 ? 1 : 0 },
                (all, id, until) => all.AddTransformersInfoList(new() { TransId = id, ExpirationTime = until })),
        });

        PacketDistributed Fill<T>(T message, Action<T, int, long> add) where T : PacketDistributed
        {
            foreach (var (id, until) in rack.Until) add(message, id, until);
            return message;
        }
    }

    static PacketDistributed Worn(LookKind kind, Rack rack) => (kind, rack.Worn) switch
    {
        (LookKind.Fashion, 0) => new GCDebugExteriorResult { Result = 1 },
        (LookKind.Mount, 0) => new GCDebugMountResult { Result = 1 },
        (LookKind.Wings, 0) => new GCDebugWingsResult { Result = 1 },
        (LookKind.Fashion, var id) => new GCEquipExteriorResult { Result = 1, ExteriorId = id },
        (LookKind.Mount, var id) => new GCEquipMountResult { Result = 1, MountId = id },
        (LookKind.Wings, var id) => new GCEquipWingsResult { Result = 1, WingsId = id },
        (_, var id) =>
            new GCPushChanging { Result = 1, TransId = id, TransformersInfo = new() { TransId = id, ExpirationTime = rack.Until[id] } },
    };

    static PacketDistributed Expired(LookKind kind, Rack rack, int id, long until)
    {
        return kind switch
        {
            LookKind.Fashion => With(new GCExteriorTimeOutId(), push => push.AddExteriorId(id)),
            LookKind.Mount => With(new GCMountTimeOutId(), push => push.AddMountId(id)),
            LookKind.Wings => With(new GCWingsTimeOutId(), push => push.AddWingsId(id)),
            _ => With(new GCPushTransformersTimeout { Result = 1, TransId = rack.Worn },
                push => push.AddTransformersInfoList(new() { TransId = id, ExpirationTime = until, IsExpiration = 1 })),
        };

        static PacketDistributed With<T>(T message, Action<T> fill) where T : PacketDistributed
        {
            fill(message);
            return message;
        }
    }
}
