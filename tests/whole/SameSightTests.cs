/*
 * Sends the server made-up requests and checks that two clients, the sender's and a bystander's,
 * still agree with it. After each batch, Differences asks the server for the records of the player
 * and of the figures he sees, and compares them with the entities that the client holds. A change
 * that was made on the server but never told to a client turns up as a line of text, so both lists
 * must be empty.
 */
using com.quarn.common.message;
using Server;
using Tests.ServerRoom;

namespace Tests.Whole;

/// <summary>A change that a rule forgets to tell shows here, whichever feature it is in.</summary>
public sealed class SameSightTests
{
    [Fact]
    public void Whatever_he_asks_for_he_and_who_stands_beside_him_see_all_as_one_who_comes_only_now()
    {
        const int requestsBetweenLooks = 25, triesEach = 6;
        using var game = TestGame.InWorld(level: 60);
        using var other = new OtherPlayer(game);
        var nonsense = new Nonsense(seed: 2, () => Self(game));
        // Another sex or profession sends him back through the login.
        var inTheWorld = NonsenseTests.Requests.Where(type =>
            type.Name.StartsWith("CG") && type != typeof(CGStartTransfer) && game.Server.Knows(type));
        // Each type goes out 6 times, so up to 150 requests lie between two looks, and a failure
        // points to a batch rather than to one request.
        foreach (var types in inTheWorld.Chunk(requestsBetweenLooks))
        {
            foreach (var type in types)
            {
                for (int i = 0; i < triesEach; i++) NetManager.Instance.Send(nonsense.Make(type));
                game.Pass(.1);
                // A request may set off loading, so the next type waits until both the client and
                // the server's player are done with it.
                game.Until(() => !TestGame.IsLoading && !Self(game).IsLoading);
            }
            game.TakeErrors();      // what the server refuses is an error to a client that should have known
            Assert.Equal([], Differences(game));
            Assert.Equal([], other.Do(his => Differences(his)));
        }
    }

    static Player Self(TestGame game) => game.Server.World.Players.First(player => player.Id == EntityManager.UserId);

    static string[] Differences(TestGame game)
    {
        // The array is filled inside the call, so the records are built while the server is being
        // asked and not later. While he is loading there are none, and nothing is compared.
        var records = game.Server.Ask(() => Self(game) is { IsLoading: false } me
            ? me.View.Seen.OfType<Figure>().Append(me).Select(figure => figure.Record(me)).ToArray()
            : []);
        game.Frames(2, seconds: .0001f);        // what was on the line arrives
        return [.. records.SelectMany(Differences)];
    }

    static IEnumerable<string> Differences(PBCharacterInfo record)
    {
        if (EntityManager.Instance.GetEntity<CharacterEntity>(record.ObjId) is not { EntityAttribute: { } numbers } figure)
        {
            yield return $"{record.CharName} {record.Sid} is missing.";
            yield break;
        }
        foreach (var sent in record.charAttrList)
            if (numbers.GetIntValue(sent.Key) is var shown && shown != sent.Value) yield return Told((Stat)sent.Key, shown, sent.Value);
        foreach (var sent in record.pbAttrList)
            if (numbers.GetLongValue(sent.Key) is var shown && shown != sent.Value) yield return Told((Stat)sent.Key, shown, sent.Value);
        if (figure is not PlayerEntity player) yield break;
        var (shownLooks, looks) = (
            (player.entityName, player.mountId, player.warGroupId, player.warGroupName, player.warGroupPos, Hex(player.CurrentEquipInfo)),
            (record.CharName, record.MountID, record.WarGroupUid, record.WarGroupName, record.WarGroupPos, Hex(record.ChangeEquipInfo)));
        if (shownLooks != looks) yield return Told("his look", shownLooks, looks);

        string Told(object what, object shown, object sent) => $"{figure.entityName}: {what} is {sent}, and shows as {shown}.";
        // As text, the bytes compare by content; a missing message counts the same as one without
        // bytes.
        static string Hex(PacketDistributed? message) => Convert.ToHexString(message?.ToSparseByteArray() ?? []);
    }
}
