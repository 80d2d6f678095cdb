using System.Diagnostics;
using Engine;
using Engine.UI;

namespace Bench;

/// <summary>What texts and art cost when they change and when they are first shown.</summary>
static class TextBench
{
    sealed class Text : Widget
    {
        public TextBlock Block = null!;

        protected override void Draw(Quads quads) => Block.Draw(quads, new(Min.X, Max.Y), new(Colour.White));
    }

    public static void Run(int seconds)
    {
        Runtime.Start(new());
        var root = new Node("root").Add<UIRoot>().Node;
        var widgets = Enumerable.Range(0, 100).Select(_ => root.AddChild().Add<Text>()).ToArray();
        int number = 0;
        void Change(Func<int, string> text, TextStyle style)
        {
            foreach (var widget in widgets)
            {
                widget.Block = Texts.Layout(text(number++), style);
                widget.MarkChanged();
            }
        }
        var plain = new TextStyle(18);
        var wrapped = new TextStyle(18) { Fit = TextFit.Wrap, MaxWidth = 300 };
        var watch = Stopwatch.StartNew();
        Change(static n => "灯火长路", plain);
        Runtime.Frame(.02f);
        Console.WriteLine($"first text                          {watch.Elapsed.TotalMilliseconds,8:0.00} ms");
        Measure("an unchanged frame", () => { });
        Measure("lay out 100 new numbers", () => Layout(static n => $"伤害 {n:N0}", plain));
        Measure("the same, and a frame", () => Change(static n => $"伤害 {n:N0}", plain));
        Measure("lay out 100 new names", () => Layout(static n => $"Lv.{n} Swordsman of the West", plain));
        Measure("lay out 100 wrapped texts", () => Layout(static n => $"{n} [6FDB80]对目标造成伤害[-]，并使其速度降低，持续三秒。对首领无效，冷却时间十二秒。", wrapped));
        Measure("lay out 100 Arabic texts", () => Layout(static n => $"الضرر {n} للهدف", plain));

        int sign = 0x4E00;
        watch.Restart();
        for (int i = 0; i < 30; i++)
        {
            Change(_ => new string((char)sign++, 1), plain with { Size = 20 });
            Runtime.Frame(.02f);
        }
        Console.WriteLine($"3,000 Chinese signs, first shown   {watch.Elapsed.TotalMilliseconds,8:0.00} ms");

        void Layout(Func<int, string> text, TextStyle style)
        {
            for (int i = 0; i < 100; i++) _ = Texts.Layout(text(number++), style);
        }

        void Measure(string what, Action work)
        {
            var times = new List<double>();
            long memory = 0;
            for (int i = 0; i < 50 + seconds * 20; i++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                watch.Restart();
                work();
                if (!what.StartsWith("lay")) Runtime.Frame(.02f);
                times.Add(watch.Elapsed.TotalMilliseconds);
                memory = GC.GetAllocatedBytesForCurrentThread() - before;
            }
            times.Sort();
            Console.WriteLine($"{what,-34} {times[times.Count / 2],8:0.000} ms {memory / 1024.0,8:0.0} KB");
        }
    }
}
