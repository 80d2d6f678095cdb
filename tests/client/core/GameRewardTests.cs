/*
 * Turns reward texts into lists through GameReward's converters and compares them in the compact
 * form type:ID:bindIDxcount that Show builds. Entries are divided by | and their fields by commas,
 * and the converters differ in which fields they expect.
 */
namespace Tests.ClientRoom;

public class GameRewardTests
{
    /// <summary>
    /// Null stays null, so that a converter returning no list can be told from one returning an
    /// empty list, which gives an empty text.
    /// </summary>
    static string? Show(IEnumerable<GameReward>? rewards) =>
        rewards is null ? null : string.Join(' ', rewards.Select(r => $"{r.Type}:{r.ID}:{r.BindID}x{r.Count}"));

    [Theory]
    [InlineData("4000,1001,5|2000,500", "4000:1001:0x5 2000:0:0x500")]
    [InlineData("|4000, 1001 ,5||", "4000:1001:0x5")]
    [InlineData("2000,1|4000|2000,2", "2000:0:0x1 2000:0:0x2")]
    [InlineData("", "")]
    [InlineData(null, "")]
    public void A_rewards_text_names_kind_thing_and_count_and_incomplete_entries_are_left_out(string? text, string expected) =>
        Assert.Equal(expected, Show(GameReward.ConvertRewards(text)));

    [Fact]
    public void A_field_that_is_no_number_fails_the_text() =>
        Assert.Throws<FormatException>(() => GameReward.ConvertRewards("4000,abc,5"));

    /// <summary>
    /// The fourth field is the race, with 0 or no field meaning everyone: race 1 loses
    /// 4000,1001,5,2 and keeps 4000,1002,1,0.
    /// </summary>
    [Theory]
    [InlineData("4000,1001,5,2|4000,1002,1,0|4000,1003,1", 2, "4000:1001:0x5 4000:1002:0x1 4000:1003:0x1")]
    [InlineData("4000,1001,5,2|4000,1002,1,0", 1, "4000:1002:0x1")]
    [InlineData("|", 1, null)]
    [InlineData("", 1, "")]
    public void A_reward_may_be_for_one_race_alone(string text, int race, string? expected) =>
        Assert.Equal(expected, Show(GameReward.ConvertRewardListRace(text, race)));

    /// <summary>
    /// Fields are profession, type, ID, count and race, 0 admitting everyone. Profession 3 with
    /// race 1 gets the first and third entries, as the second is for race 2.
    /// </summary>
    [Theory]
    [InlineData(3, 1, "4000:1:0x5 4000:3:0x7")]
    [InlineData(2, 2, "4000:2:0x6 4000:3:0x7")]
    public void A_reward_may_be_for_one_profession_and_one_race_alone(int profession, int race, string expected) =>
        Assert.Equal(expected,
            Show(GameReward.ConvertRewardListByRaceAndProfession("3,4000,1,5,0|0,4000,2,6,2|0,4000,3,7,0", race, profession)));

    /// <summary>
    /// The letters under profession 2 raise no FormatException, and the last entry is left out
    /// although it is well formed.
    /// </summary>
    [Fact]
    public void The_rewards_of_a_profession_end_at_the_first_broken_entry() =>
        Assert.Equal("4000:1001:0x5", Show(GameReward.ConvertRewards("1,4000,1001,5|2,x,x,x|4000,7|0,2000,1,100", 1)));

    [Fact]
    public void Items_may_name_a_bound_variant_that_counts_as_the_same()
    {
        var costs = GameReward.ConvertRewardListBind(["1001,1002,3", "1001,3"])!;
        Assert.Equal("4000:1001:1002x3 4000:1001:0x3", Show(costs));
        // IDs and counts differ here, but the shared bound ID 1002 is enough; below, the same ID
        // 1001 under another type is not.
        Assert.True(costs[0].EqualsReward(new GameReward(4000, 9, 1, 1002)));
        Assert.False(costs[0].EqualsReward(new GameReward(5000, 1001, 1)));
    }

    [Fact]
    public void Equal_things_add_up_and_those_without_id_stay_apart()
    {
        var rewards = GameReward.ConvertRewards("4000,1001,2|4000,1001,3|2000,10|2000,5");
        Assert.Equal("4000:1001:0x5 2000:0:0x10 2000:0:0x5", Show(GameReward.CombineListReward(rewards)));
        // Adding 2 and 3 must not change the list passed in.
        Assert.Equal(2, rewards[0].Count);
    }
}
