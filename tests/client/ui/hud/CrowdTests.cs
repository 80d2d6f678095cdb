using System.Numerics;
using com.quarn.common.message;
using Engine;
using Engine.UI;

namespace Tests.ClientRoom.UI;

/// <summary>How much one reads over the heads of a crowd, and how calmly: the measure of every rule about names and words.</summary>
public sealed class CrowdTests : IDisposable
{
    const int framesASecond = 60, seconds = 20;

    readonly TestGame game = TestGame.WithContent();

    public CrowdTests()
    {
        EntityManager.Instance.CreateUser(new PBCharacterInfo { ObjId = 1, CharName = "me" });
        _ = new Node("camera") { Position = new(0, 1, -10) }.Add<Camera>();
        game.Open<UIHeadPanel>(EnumUIType.HeadUI);
    }

    public void Dispose() => game.Dispose();

    /// <summary>All walk about within some metres.</summary>
    (Passer[] All, Action<int> Walk) Enter(int many, float radius)
    {
        var dice = new Random(5);
        Passer[] all = [.. Enumerable.Range(2, many).Select(static id => Passer.Enter(id, $"Wanderer {id}", default, warGroup: "Lamps"))];
        var steps = all.Select(_ => (Phase: (float)dice.NextDouble() * 6, Speed: .2f + (float)dice.NextDouble() * .5f)).ToArray();
        return (all, frame =>
        {
            for (int i = 0; i < many; i++)
            {
                float way = steps[i].Phase + steps[i].Speed * frame / framesASecond;
                all[i].ForceMoveTo(new(radius * MathF.Sin(way), 0, 5 + radius * MathF.Cos(way * 1.3f)));
            }
        });
    }

    /// <param name="mostlyRead">Of a hundred.</param>
    /// <param name="moves">So often a name takes another place in a minute.</param>
    [Theory]
    [InlineData(6, 3, 75, 30)]
    [InlineData(14, 3, 55, 40)]
    [InlineData(14, 1.2f, 30, 30)]
    public void Most_names_of_a_crowd_are_read_and_they_seldom_move_or_cover_each_other(int many, float radius, int mostlyRead, int moves)
    {
        var (all, walk) = Enter(many, radius);
        int read = 0, covered = 0, moved = 0;
        var isMoving = new bool[many];
        for (int frame = 0; frame < seconds * framesASecond; frame++)
        {
            Vector2[] before = [.. all.Select(static one => one.uiHeadInfo!.Offset)];
            walk(frame);
            game.Frames();
            List<Bounds> places = [];
            for (int i = 0; i < many; i++)
            {
                var plate = all[i].uiHeadInfo!;
                if (plate.Alpha < 1) continue;
                read++;
                bool glides = plate.Offset != before[i];
                if (glides && !isMoving[i]) moved++;
                isMoving[i] = glides;
                var place = plate.NameRoom.Moved(plate.Offset);
                if (place.Across(places) is not null) covered++;
                places.Add(place);
            }
        }
        int whole = many * seconds * framesASecond;
        Assert.InRange(100 * read / whole, mostlyRead, 100);
        Assert.InRange(100 * covered / read, 0, 10);
        Assert.InRange(moved * 60 / (many * seconds), 0, moves);
    }

    [Fact]
    public void Of_five_who_talk_at_once_nearly_all_are_heard()
    {
        const int pause = 2 * framesASecond;
        var (all, walk) = Enter(many: 5, radius: 2.5f);
        int said = 0, heard = 0;
        for (int frame = 0; frame < seconds * framesASecond; frame++)
        {
            if (frame % pause == 0)
                ChatBubble.Show(all[frame / pause % 5].GetHeadUIBone(), lift: .3f, "Where does that smell of fresh bread come from?",
                    ChatBubble.UsualSeconds, isNpcSpeak: false);
            walk(frame);
            game.Frames();
            said += ChatBubble.All.Count;
            heard += ChatBubble.All.Count(static words => words.Place is not null);
        }
        Assert.InRange(100 * heard / said, 90, 100);
    }

    [Fact]
    public void A_place_is_kept_while_it_is_free_and_left_for_a_better_one_after_a_while()
    {
        var (kept, usual) = (new KeptPlace(), new Bounds(default, Vector2.One));
        List<Bounds> taken = [usual];
        void Pass(float seconds, Vector2? place)
        {
            for (float passed = 0; passed < seconds; passed += .1f)
            {
                game.Frames(1, .1f);
                kept.Choose(usual, [new(0, 0), new(0, 2), new(2, 0)], taken);
            }
            Assert.Equal(place, kept.Way);
        }

        Pass(.1f, new(0, 2));
        taken.Add(usual.Moved(new(0, 2)));
        Pass(.1f, new(2, 0));
        taken.RemoveAt(1);
        Pass(1, new(2, 0));
        Pass(4, new(0, 2));
        taken.Clear();
        Pass(5, new(0, 0));
        taken.Add(new(new(-9), new(9)));
        Pass(.1f, null);
        taken.Clear();
        Pass(1, new(0, 0));
    }
}
