/*
 * Checks how messages of the protocol become bytes and are read back, including bodies that are
 * damaged, nested or hold unknown fields. Expected bodies are written as hex text, which Bytes
 * turns into arrays for ParseFrom or for comparison with ToByteArray. Unknown fields must be
 * skipped, while a broken body must end in InvalidMessageException. Mutations supplies damaged
 * bodies in bulk, and Nest is a message made here to reach the depth limit.
 */
using com.quarn.common.message;

namespace Tests.Protocol;

public class BodyTests
{
    /// <summary>Bodies as the servers and earlier clients exchange them.</summary>
    public static TheoryData<PacketDistributed, string> Bodies => new()
    {
        { new C2LRandName(), "" },
        { new Vector3Info { X = 1, Y = -1 }, "08 01 10 FF FF FF FF FF FF FF FF FF 01" },
        { new Vector3Info { X = 0 }, "08 00" },
        { new GCFreashPlayerAttr(), "0A 06 1A 00 22 00 4A 00" },
        { new CGEnterScene { SceneId = 1001 }, "08 E9 07 12 00 1A 00" },
        { new C2LLogin { Platform = -100 }, "18 9C FF FF FF FF FF FF FF FF 01" },
        { With(new PBCharacterInfo { FlagSid = 5 }, c => { c.AddBelongObjId(5); c.AddBelongObjId(6); }),
            "1A 00 22 00 4A 00 50 05 50 06 80 01 05" },
        { With(new L2CRandomNameResult(), m => { m.AddManname("灯"); m.AddWomanname(""); }), "3A 03 E7 81 AF 42 00" },
        { With(new Center2SceneResult(), m => { m.AddInfos(new()); m.AddInfos(new() { Online = 1 }); }), "12 00 12 02 08 01" },
        { new C2LCreateRoleResult { Result = 1, Roles = new() { RoleID = 5 } }, "08 01 12 02 08 05" },
    };

    /// <summary>
    /// A body reads as tag, then value: in 08 E9 07 the tag 08 is field 1 as a number, and E9 07 is
    /// 105 + 7 * 128 = 1001, the SceneId.
    /// </summary>
    [Theory, MemberData(nameof(Bodies))]
    public void A_message_becomes_the_agreed_bytes_and_comes_back(PacketDistributed message, string body)
    {
        byte[] bytes = Bytes(body);
        Assert.Equal(bytes, message.ToByteArray());

        // Compared by encoding it again, so messages need no equality of their own.
        var back = ((PacketDistributed)Activator.CreateInstance(message.GetType())!).ParseFrom(bytes);
        Assert.Equal(bytes, back.ToByteArray());
    }

    [Fact]
    public void A_server_leaves_out_the_records_that_it_never_set()
    {
        // 200 characters push the lengths of the text and of the record around it past 127, so
        // each takes two bytes.
        var message = new GCEnterScene { Flag = 1, MySelf = new() { ObjId = 7, CharName = new('x', 200) } };

        var read = (GCEnterScene)new GCEnterScene().ParseFrom(message.ToSparseByteArray());

        Assert.Equal(200, read.MySelf.CharName.Length);
        Assert.False(read.MySelf.HasPos);
        // Reading a record that never came gives one with default values, not null.
        Assert.Equal(0, read.MySelf.Pos.X);
        // The same unset message takes eight bytes through ToByteArray, as Bodies shows.
        Assert.Empty(new GCFreashPlayerAttr().ToSparseByteArray());
    }

    [Fact]
    public void A_server_may_change_a_record_and_send_it_again()
    {
        var character = new PBCharacterInfo { CharName = "a" };
        byte[] first = new GCFreashPlayerAttr { CharInfo = character }.ToSparseByteArray();
        character.CharName = "longer";
        byte[] second = new GCFreashPlayerAttr { CharInfo = character }.ToSparseByteArray();

        // The name grew from one letter to six. A size kept from the first sending and used again
        // would break this.
        Assert.Equal(first.Length + 5, second.Length);
    }

    [Fact]
    public void A_message_that_changed_after_it_was_sized_is_not_sent_with_a_wrong_length()
    {
        var longer = new Vector3Info { X = 1 };
        // The result is dropped on purpose: the call fixes the size that ToByteArray then relies
        // on. X = 1 makes two bytes, 1000 makes three (08 E8 07).
        longer.SerializedSize();
        longer.X = 1000;
        Assert.Throws<InvalidMessageException>(longer.ToByteArray);

        // The other way round: fewer bytes than announced must be refused too, not padded.
        var shorter = new Vector3Info { X = 1000 };
        shorter.SerializedSize();
        shorter.X = 1;
        Assert.Throws<InvalidMessageException>(shorter.ToByteArray);
    }

    [Fact]
    public void A_record_that_comes_twice_replaces_the_first()
    {
        // Field 3 comes first with X = 1, then with Y = 2. Protocol Buffers usually merges the
        // two; here the second replaces the first, so X is gone.
        var character = (PBCharacterInfo)new PBCharacterInfo().ParseFrom(Bytes("1A 02 08 01 1A 02 10 02"));

        Assert.False(character.Pos.HasX);
        Assert.Equal(2, character.Pos.Y);
    }

    /// <summary>
    /// X = 1 stands before the field to skip and Y = 2 after it, so skipping a byte too many or too
    /// few spoils Y. The last body instead pads the 2 of Y itself to ten bytes.
    /// </summary>
    [Theory]
    [InlineData("08 01 2A 02 08 09 10 02")]                         // a text where no field is
    [InlineData("08 01 0A 01 05 10 02")]                            // a text where a number is
    [InlineData("08 01 29 1 2 3 4 5 6 7 8 2D 1 2 3 4 10 02")]       // 64 and 32 bits
    [InlineData("08 01 2B 08 07 33 34 2C 10 02")]                   // groups
    [InlineData("08 01 10 82 80 80 80 80 80 80 80 80 00")]          // a number in ten bytes
    public void Fields_that_a_message_does_not_know_are_passed_over(string body)
    {
        var read = (Vector3Info)new Vector3Info().ParseFrom(Bytes(body));

        Assert.Equal((1, 2, 0), (read.X, read.Y, read.Z));
    }

    /// <summary>
    /// Assert.Throws takes only this exact type, so an index or memory error that got through would
    /// fail the test.
    /// </summary>
    [Theory]
    [InlineData("08")]                                              // ends after the tag
    [InlineData("08 80")]                                           // ends in a number
    [InlineData("08 80 80 80 80 80 80 80 80 80 80 01")]             // a number in eleven bytes
    [InlineData("00")]                                              // field 0
    [InlineData("12 05 61")]                                        // a text longer than the body
    [InlineData("12 FF FF FF FF 07")]                               // a text of 2 GB
    [InlineData("1A 05 08 01")]                                     // a record longer than the body
    [InlineData("1A FF FF FF FF FF FF FF FF FF 01")]                // a record of negative length
    [InlineData("1A 01 08 01")]                                     // a record that ends inside its field
    [InlineData("79 01 02")]                                        // 64 bits in two bytes
    [InlineData("7B 08 01")]                                        // a group without its end
    [InlineData("7C")]                                              // the end of no group
    [InlineData("7F")]                                              // no wire type
    public void A_broken_body_gives_the_one_error(string body) =>
        Assert.Throws<InvalidMessageException>(() => new PBCharacterInfo().ParseFrom(Bytes(body)));

    /// <summary>
    /// Read returns how many of the 20,000 were refused, and the seed makes that repeatable. The
    /// range asks for plenty of both outcomes; any other exception leaves Read and fails the test.
    /// </summary>
    [Fact]
    public void Damaged_bodies_give_a_message_or_the_one_error() => Assert.InRange(Mutations.Read(20_000, seed: 1), 1_000, 19_000);

    [Fact]
    public void Records_nest_64_deep_and_no_deeper()
    {
        Assert.Equal(64, ((Nest)new Nest().ParseFrom(Nested(64))).Depth);
        Assert.Throws<InvalidMessageException>(() => new Nest().ParseFrom(Nested(65)));
        // 0x0B opens a group in field 1, so this is 100,000 groups inside each other. Skipping
        // needs the depth limit as well, since a stack overflow can't be caught and would end the
        // test run.
        Assert.Throws<InvalidMessageException>(() => new Nest().ParseFrom(Enumerable.Repeat((byte)0x0B, 100_000).ToArray()));

        static byte[] Nested(int depth)
        {
            var body = new List<byte>();
            // Grows from the inside out, each round putting a tag and the present length in front:
            // depth 1 is 0A 00, depth 2 is 0A 02 0A 00.
            for (; depth > 0; depth--) body.InsertRange(0, [0x0A, .. Length(body.Count)]);
            return [.. body];
        }

        // Seven bits a byte, low ones first: 130 becomes 82 01. Two bytes reach 16,383, and 65
        // levels need less than 200.
        static byte[] Length(int length) => length < 128 ? [(byte)length] : [(byte)(length | 0x80), (byte)(length >> 7)];
    }

    /// <summary>A record that holds itself, which no schema has yet.</summary>
    sealed class Nest : PacketDistributed
    {
        public int Depth;

        public override PacketDistributed MergeFrom(ref CodedInput input, PacketDistributed _Inst)
        {
            // Tag 10 is field 1 holding a record. The innermost Nest finds none and stays at 0,
            // and each level around it adds 1.
            for (uint tag; (tag = input.ReadTag()) != 0;)
                if (tag == 10) Depth = 1 + input.ReadRecord(new Nest()).Depth;
                else input.Skip(tag);
            return this;
        }

        /// <summary>
        /// These tests only read a Nest, so the writing side is left empty.
        /// </summary>
        public override int SerializedSize() => 0;
        public override void WriteTo(ref CodedOutput data) { }
        public override bool IsInitialized() => true;
    }

    /// <summary>
    /// Lets an entry of Bodies call Add methods within a single expression.
    /// </summary>
    static T With<T>(T message, Action<T> fill)
    {
        fill(message);
        return message;
    }

    /// <summary>
    /// Empty text must give an empty body; without RemoveEmptyEntries it would split into one empty
    /// string, which Convert.ToByte refuses.
    /// </summary>
    static byte[] Bytes(string hex) => [.. hex.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static b => Convert.ToByte(b, 16))];
}
