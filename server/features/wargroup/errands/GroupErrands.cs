namespace Server;

/// <summary>Lets a war group's funds gain by each quest of its round that a member finishes.</summary>
sealed class GroupErrands : Feature
{
    const int fundsPerErrand = 94503;       // setting

    [On]
    void Reward(Player player, FinishedQuest deed)
    {
        if (deed.Quest.Kind != QuestKind.WarGroup || Get<WarGroups>().Of(player) is not { } group) return;
        int funds = Tables.Setting<int>(fundsPerErrand);
        Get<WarGroups>().AddFunds(group, funds);
        player.Tip(Texts.SystemGetWargroupMoney, funds);
    }
}
