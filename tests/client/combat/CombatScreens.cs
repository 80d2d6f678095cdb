using Server;
using Tests.Screens;

namespace Tests.ClientRoom.Combat;

/// <summary>The screens of fights.</summary>
public sealed class CombatScreens : Samples
{
    const int stun = 101, ward = 2001, bronze = 2301, clay = 2401;

    public override IEnumerable<Sample> All =>
    [
        new(EnumUIType.SkillTipsUI, _ => [SkillTipsUI.BuffKind, PrototypeManager.Instance.GetPrototype<BuffPrototype>(bronze)]),
        new(EnumUIType.BuffPanel, game => game.OnServer(me =>
        {
            foreach (int buff in (int[])[stun, ward, clay]) me.Server.Features.Get<Buffs>().Give(me, buff);
            return Array.Empty<object?>();
        })),
        new(EnumUIType.ReviveUI, _ => Fallen(freeUsed: 0)),
        new(EnumUIType.ReviveUI, _ => Fallen(freeUsed: 5)) { Name = "ReviveUI-Paid" },
    ];

    static object?[] Fallen(int freeUsed)
    {
        ReviveManager.Instance.SetKillName("[ff0000]Dugu");
        ReviveManager.Instance.SetUseFreeCount(freeUsed);
        return [];
    }
}
