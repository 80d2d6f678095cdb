/*
 * Turns a gear into a Claim, the form in which a claim row shows it. Of and OfFreeHalf choose the
 * rewards and the condition of the paid or the free half, and the private Of builds the row from
 * them. The condition supplies the state, the texts and the action, while Title fills the gear's
 * description.
 */
using static EnumGameRewardState;

/// <summary>Puts a gear into the words and buttons of a claim row.</summary>
public static class GearClaims
{
    /// <summary>
    /// Zeros while there is no user or no profession data.
    /// </summary>
    static (int Profession, int Race) Player =>
        EntityManager.User is { professionData.race: var race } user ? (user.profession, (int)race) : default;

    public static Claim Of(RechargeOperateData gear) =>
        Of(Title(gear), gear.GetReward(Player.Profession, Player.Race), gear.RechargeCondition);

    /// <summary>
    /// Null when the gear has no second condition, so there is no row to show.
    /// </summary>
    public static Claim? OfFreeHalf(RechargeOperateData gear) =>
        gear.RechargeCondition2 is { } free ? Of(Title(gear), gear.GetReward2(Player.Profession, Player.Race), free) : null;

    static Claim Of(string title, List<GameReward> rewards, PreferenceRechargeBase condition)
    {
        var state = condition.GetRewardState();
        string button = condition.GetButtonContent(state);
        // Of two lines the lower one is the state itself, the upper one how often.
        List<string> texts = [.. condition.GetStateContent1(state).Split('\n').Reverse(), condition.GetStateContent3(state)];
        // Blank texts must go before the caption is chosen, since Skip(1) below drops exactly the
        // text that became the caption. Without a button, "A\nB" and "C" give the caption B and
        // the note "A  C"; with one, the note is "B  A  C".
        texts.RemoveAll(text => text == "");

        // Where there is no button, the first text takes its place.
        string? caption = button != "" ? button : texts.FirstOrDefault();
        // Reached with a null caption only if no text was left.
        if (button == "" && state == NotBuy) caption ??= Lang.Gear_NotBought;
        var shown = Claim.StateOf(claimed: state == EnumGameRewardState.Finish, reached: state is CanGet or CanGetAgain);
        return new(title, rewards, shown, condition.ExecuteSomething)
        {
            Caption = caption,
            ClaimedCaption = caption,
            Note = string.Join("  ", texts.Skip(button == "" ? 1 : 0)),
            Progress = condition.Progress,
            Go = button == "" ? null : condition.ExecuteSomething,
        };
    }

    static string Title(RechargeOperateData gear)
    {
        var info = gear.TempletInfo;
        // The number of gaps tells which values the description expects. Three take the gear's
        // parameter, the count of the back reward and backNum; one takes a price for a recharge
        // gear, else the parameter. Other numbers leave the text as it is.
        return PreferenceRechargeBase.CountGaps(info.Desc) switch
        {
            3 => Fill(info.GearParam, gear.GetBackReward(Player.Profession, Player.Race)?.Count ?? 0, info.backNum),
            1 when info.Kind == EnumPreferenceOperateType.Recharge => Fill(ChargePrototype.Of(info.State3ButtonParam)?.PriceText ?? ""),
            1 => Fill(info.GearParam),
            _ => info.Desc,
        };

        string Fill(params object[] values) => Utilities.FormatFailReturnOrigin(info.Desc, values);
    }
}
