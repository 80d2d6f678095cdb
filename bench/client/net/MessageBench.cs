/*
 * Plays the server over a loopback socket and measures the client's network code at three rates:
 * steady, flat out and silent. Run connects the client, counts heartbeats in a handler and sends
 * ready-made blocks of 1,000 frames. The inner Measure does the sending and pumps the client
 * through Step in turn, then works out rate, processor time and allocation from the difference
 * between two readings.
 */
using System.Buffers.Binary;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using com.quarn.common.message;

namespace Bench;

/// <summary>What it costs the client to hear a busy server, and a silent one.</summary>
static class MessageBench
{
    const int crowd = 1000;

    public static void Run(int seconds)
    {
        GameLog.LogCtrl.IsDebug = false;
        Engine.Log.Least = Engine.LogLevel.Error;
        // Port 0 lets the system choose a free one, which is read back for the client's
        // connection.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        long arrived = 0;
        NetManager.Instance.Register<GCheartbeatServerBack>(_ => arrived++);
        NetManager.Instance.Connect("127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port, null);
        Engine.Runtime.Frame(0);        // the frame that asked doesn't hear the answer
        using var line = listener.AcceptSocket();
        var frames = Enumerable.Repeat(Frame(new GCheartbeatServerBack { ServerTime = 1_700_000_000_000 }), crowd)
            .SelectMany(f => f).ToArray();

        // The sender costs next to nothing: it hands a thousand ready frames over at once.
        Measure("50,000 a second", perSecond: 50_000);
        Measure("as many as fit", perSecond: int.MaxValue);
        Measure("at rest", perSecond: 0);
        NetManager.Instance.Destroy();

        void Measure(string what, int perSecond)
        {
            for (int i = 0; i < 60; i++) Step(0);       // warm, and nothing left over
            // The handler's counter runs on through all three measurements, so each works with the
            // difference from here.
            long before = arrived, allocated = GC.GetTotalAllocatedBytes(true), sent = 0, begin = Stopwatch.GetTimestamp();
            var cpu = Process.GetCurrentProcess().TotalProcessorTime;
            double now;
            while ((now = Stopwatch.GetElapsedTime(begin).TotalSeconds) < seconds)
            {
                // Sends what is due by now, but stops about 100,000 ahead of what has arrived. At
                // 50,000 a second, 0.032 s makes 1,600 due, so a second block goes out. At
                // int.MaxValue the backlog alone sets the pace, and at 0 nothing is sent.
                while (sent < Math.Min(now * perSecond, arrived - before + 100 * crowd))
                {
                    line.Send(frames);
                    sent += crowd;
                }
                Step(perSecond switch { 0 => 500, int.MaxValue => 0, _ => 16 });
            }
            while (arrived - before < sent) Step(1);
            // Read again after the last messages are in, so the rate covers the time taken to
            // catch up.
            now = Stopwatch.GetElapsedTime(begin).TotalSeconds;
            // Processor time of the whole process, all threads together, so it can exceed 100% of
            // a core.
            double used = (Process.GetCurrentProcess().TotalProcessorTime - cpu).TotalSeconds;
            long count = arrived - before, bytes = GC.GetTotalAllocatedBytes(true) - allocated;
            Console.WriteLine($"{what,-18}{count / now,10:0} messages a second   {used / now,7:0.0%} of a core"
                + (count > 0 ? $"   {used / count * 1e9,5:0} ns and {bytes / (double)count:0.0} bytes each" : ""));
        }

        static void Step(int milliseconds)
        {
            NetManager.Instance.On_Update(0);
            if (milliseconds > 0) Thread.Sleep(milliseconds);
        }
    }

    static byte[] Frame(PacketDistributed message)
    {
        var body = message.ToByteArray();
        // A header of 24 bytes goes before the body: its length in bytes 0 to 3 and the message's
        // number in 4 to 7, both big-endian; the rest stays zero.
        var frame = new byte[24 + body.Length];
        BinaryPrimitives.WriteInt32BigEndian(frame, body.Length);
        // The number is looked up by the class name, so a message type without a MessageID of the
        // same name throws here.
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(4), (int)Enum.Parse<MessageID>(message.GetType().Name));
        body.CopyTo(frame, 24);
        return frame;
    }
}
