/*
 * Keeps the chat window open on the world channel and feeds it lines straight into the chat
 * module, without a server's message. Run compares a quiet round with four busy ones, printing the
 * mean frame and the memory after each, so growth from round to round shows what is retained.
 * Strangers is a separate entry that times the layout of random lines.
 */
using System.Diagnostics;
using Engine;
using Tests;

namespace Bench;

/// <summary>What fifty new lines a second add to a frame while the chat window is open, and what they leave behind.</summary>
static class ChatBench
{
    const int framesASecond = 60, linesASecond = 50, secondsARound = 20, rounds = 4;

    public static void Run()
    {
        Log.Print = static (_, _) => { };
        using var game = TestGame.InWorld(level: 30);
        ChatModule.Instance.Common_Open_Channel = EnumChatChannel.World;
        game.Open<ChatUI>(EnumUIType.ChatUI);
        Console.WriteLine("| lines a second | a frame | memory |");
        // Round 0 adds no lines and serves as the baseline.
        for (int round = 0; round <= rounds; round++)
        {
            int lines = round == 0 ? 0 : linesASecond;
            var watch = Stopwatch.StartNew();
            for (int frame = 0; frame < secondsARound * framesASecond; frame++)
            {
                // Of each 60 frames the first 50 add one line, which makes 1,000 lines in a round
                // of 1,200 frames. Round and frame in the text keep the lines distinct.
                if (frame % framesASecond < lines) Say($"Anybody for caravan {round}-{frame} tonight? [msg:3:19] Meet me at the west gate");
                game.Frames();
            }
            // Read before the forced collection below, so that its cost stays out of the frame
            // time.
            double each = watch.Elapsed.TotalMilliseconds / (secondsARound * framesASecond);
            Console.WriteLine($"| {lines} | {each:0.00} ms | {GC.GetTotalMemory(forceFullCollection: true) >> 20} MB |");
        }
    }

    public static void Strangers()
    {
        const int count = 100_000;
        Log.Print = static (_, _) => { };
        var watch = Stopwatch.StartNew();
        Tests.ClientRoom.Features.Social.StrangeLines.Read(count);
        Console.WriteLine($"{count} random lines were laid out in {watch.Elapsed.TotalSeconds:0} s.");
    }

    public static void Say(string text) => ChatModule.Instance.Add(new(EnumChatBodyType.Text)
    {
        From = 77, Name = "Ann", Level = 30, Job = EnumProfession.JianDun, Channel = EnumChatChannel.World, Content = text,
    });
}
