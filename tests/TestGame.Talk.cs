namespace Tests;

/// <summary>Talking to the people of the world.</summary>
public sealed partial class TestGame
{
    List<NPCDialogueMenuItem> Options => Shown<NPCDialogueUI>(EnumUIType.Panel_NPCDialogueUI).Node.GetAllBelow<NPCDialogueMenuItem>();

    /// <summary>The server puts the player in front of somebody in his scene.</summary>
    public void StandBefore(int npc)
    {
        OnServer(me =>
        {
            var other = me.Place!.Npcs.First(other => other.Row.Id == npc);
            me.JumpTo(other.Position + other.Facing);
        });
        Pass(seconds: 1);
    }

    /// <summary>Selects a resident who stands near a newcomer's start, the most seasoned of all.</summary>
    public Server.Player SelectVeteran()
    {
        Pass(seconds: 1);
        var veteran = Server.World.Players.First(player => player.Level == 100);
        Until(() => EntityManager.Instance.GetEntity<PlayerEntity>(veteran.Id) is not null);
        TargetManager.Instance.SelectTarget(veteran.Id);
        Pass(seconds: .5);
        return veteran;
    }

    /// <summary>Picks somebody nearby, which opens his talk.</summary>
    public void TalkTo(int npc)
    {
        Until(() => EntityManager.Instance.GetEntityForSid(npc) is [_, ..]);
        TargetManager.Instance.SelectTarget(EntityManager.Instance.GetEntityForSid(npc)[0]);
    }

    /// <summary>Clicks the option with these words, once the talk is open.</summary>
    public void Say(string words) => Click(Options.First(option => Reads(words, option)), "Item_Button");

    /// <summary>Clicks an option by its place, from 0.</summary>
    public void Say(int option)
    {
        Shown<NPCDialogueUI>(EnumUIType.Panel_NPCDialogueUI);
        Pass(seconds: 1);
        Click(Options[option], "Item_Button");
    }

    /// <summary>Talks to somebody nearby, takes one of his options, and lets the answer come.</summary>
    public void Choose(int npc, string words)
    {
        Pass(seconds: 1);
        TalkTo(npc);
        Say(words);
        Pass(seconds: .3);
    }
}
