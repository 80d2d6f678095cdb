using Engine;
using Server;
using Vector2 = System.Numerics.Vector2;

namespace Tests.ClientRoom.Combat;

/// <summary>A player on an open field that nobody else walks, and the hand that fights for him.</summary>
public sealed class Arena : IDisposable
{
    public const int Wolf = 2001, Boar = 2004, ScorpionKing = 2006, Guard = 1001;
    public const int Oasis = 1002, BuriedCity = 1004;

    /// <summary>Where he stands, looking north.</summary>
    public static readonly Vector2 Middle = new(150, 48);

    public Arena(EnumProfession profession = EnumProfession.JianDun, int level = 1, bool residents = false)
    {
        Game = TestGame.InWorld(level: level, residents: residents, profession: profession);
        Enter(Oasis, Middle);
    }

    public TestGame Game { get; }
    public UserEntity User => EntityManager.User!;
    public MainUI Screen => UIControlCenter.UIManager.GetUI<MainUI>(EnumUIType.MainUI)!;
    public EntityLogicStateType? State => User.GetStateBase()?.GetLogicStateType();

    public void Enter(int scene, Vector2? at = null)
    {
        Game.OnServer(me =>
        {
            me.Enter(scene, at, Vector2.UnitY);
            foreach (var npc in me.Place!.Npcs) npc.Remove();
        });
        Game.ArriveIn(scene);
    }

    /// <summary>A monster so many metres to his right and ahead of him.</summary>
    public Npc Spawn(int row, float right, float ahead)
    {
        var npc = Game.OnServer(me => me.Place!.Spawn(row, me.Position + new Vector2(right, ahead), -Vector2.UnitY));
        Game.Until(() => Seen(npc)?.characterInstance?.Node.GetBelow<Animator>() is not null);
        return npc;
    }

    /// <summary>One that stands still, never evades and outlasts any test.</summary>
    public Npc Dummy(float right, float ahead, int row = Wolf)
    {
        var npc = Spawn(row, right, ahead);
        Game.OnServer(_ =>
        {
            (npc.Sheet[EnumAttributeType.MaxHP], npc.Sheet[EnumAttributeType.Evade], npc.Sheet[EnumAttributeType.CanUseSkill]) =
                (1_000_000, 0, 0);
            npc.Sheet.Refill();
        });
        return npc;
    }

    public static CharacterEntity? Seen(Figure figure) => EntityManager.Instance.GetEntity<CharacterEntity>(figure.Id);

    public static bool IsHurt(Figure figure) => Seen(figure) is { } entity && entity.curHp < entity.maxHp;

    /// <summary>Clicks a slot of the bar, from 1 to 8, on its page; 0 is the normal attack.</summary>
    public void Press(int slot)
    {
        if (slot > 0 && slot > 4 != UserSkillManager.Instance.SkillStartIndex > 0) Game.Click(Screen, "btn_switchPage");
        Game.Click(Screen, slot == 0 ? "btn_normalAttack" : $"btn_skill_{(slot - 1) % 4 + 1}");
    }

    public Node Part(string path) => Screen.Part(path);

    /// <summary>At a player's frame rate, which a fight's timing needs.</summary>
    public void Play(double seconds) => Game.Frames((int)(seconds * 30), 1 / 30f);

    public T On<T>() where T : Feature => Game.Server.Features.Get<T>();

    public void Dispose() => Game.Dispose();
}
