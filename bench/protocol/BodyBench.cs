/*
 * Compares the client's own message classes with the standard Protobuf ones on a small movement
 * and a bag of 200 items. Run first prepares the bodies and checks that both sides write the bag
 * alike, then times reading and writing in pairs. Fill and PeerMove build the same movement for
 * either side, while Bag and Equipment build the large message.
 */
using com.quarn.common.message;
using Google.Protobuf;
using Peer = Com.Quarn.Common.Message;

namespace Bench;

/// <summary>Messages of the busiest moments, beside the standard implementation.</summary>
static class BodyBench
{
    public static void Run()
    {
        var move = (GCSendMove)PacketDistributed.CreatePacket(MessageID.GCSendMove)!;
        Fill(move);
        byte[] moveBody = move.ToSparseByteArray();
        var bag = Bag();
        byte[] bagBody = bag.ToSparseByteArray();
        // Read from the bytes of our own bag, so both sides hold the same content without building
        // it twice.
        var peerBag = Peer.GCInitBackpackInfoList.Parser.ParseFrom(bagBody);
        // Times are comparable only if both do the same work, so a difference in a single byte
        // stops the run.
        if (!peerBag.ToByteArray().AsSpan().SequenceEqual(bagBody)) throw new InvalidOperationException("The two write different bodies.");

        Measure.Call("make a message by its number", static () => PacketDistributed.CreatePacket(MessageID.GCSendMove));
        Measure.Call("read a movement", () => PacketDistributed.CreatePacket(MessageID.GCSendMove)!.ParseFrom(moveBody));
        Measure.Call("read a movement, standard", () => Peer.GCSendMove.Parser.ParseFrom(moveBody));
        Measure.Call("build and write a movement", static () => Fill(new GCSendMove()).ToByteArray());
        Measure.Call("build and write a movement, standard", static () => PeerMove().ToByteArray());
        Measure.Call("read a bag of 200", () => PacketDistributed.CreatePacket(MessageID.GCInitBackpackInfoList)!.ParseFrom(bagBody));
        Measure.Call("read a bag of 200, standard", () => Peer.GCInitBackpackInfoList.Parser.ParseFrom(bagBody));
        Measure.Call("write a bag of 200", () => bag.ToSparseByteArray());
        Measure.Call("write a bag of 200, standard", () => peerBag.ToByteArray());
    }

    /// <summary>
    /// Returns the message it was given, so that building and writing fit into one expression.
    /// </summary>
    static GCSendMove Fill(GCSendMove move)
    {
        move.Pos = new() { X = 1_250_000, Y = 12_000, Z = -880_000 };
        move.Direction = new() { X = 7_071, Y = 0, Z = -7_071 };
        move.ObjectId = 72_057_594_037_927_936;
        return move;
    }

    /// <summary>
    /// Has to keep the same values as Fill. The check in Run covers only the bag, so a difference
    /// here would go unnoticed and spoil the comparison.
    /// </summary>
    static Peer.GCSendMove PeerMove() => new()
    {
        Pos = new() { X = 1_250_000, Y = 12_000, Z = -880_000 },
        Direction = new() { X = 7_071, Y = 0, Z = -7_071 },
        ObjectId = 72_057_594_037_927_936,
    };

    static GCInitBackpackInfoList Bag()
    {
        var bag = new GCInitBackpackInfoList { Num = 200 };
        for (int i = 0; i < 200; i++)
        {
            // Num runs from 1 to 99 and then starts again, so it is never zero; IsBinding
            // alternates between 0 and 1.
            var item = new BackpackInfo
            {
                Gid = i, Pid = 72_057_594_037_927_936 + i, Bid = 4000, Sid = 10_000 + i, Num = i % 99 + 1, IsBinding = i % 2
            };
            // Items 0, 5, 10 and so on, 40 of the 200, carry equipment and so a nested message
            // with a list of its own.
            if (i % 5 == 0) item.EquipInfo = Equipment(item);
            bag.AddBackpackInfo(item);
        }
        return bag;
    }

    static EquipInfo Equipment(BackpackInfo item)
    {
        var equipment = new EquipInfo { Pid = item.Pid, Sid = item.Sid, Slevel = 12, MakerName = "灯火" };
        // Keys 3001 to 3006 with values 0 to 1,250; the first value is zero.
        for (int i = 0; i < 6; i++) equipment.AddCharAttr(new() { Key = 3001 + i, Value = 250 * i });
        return equipment;
    }
}
