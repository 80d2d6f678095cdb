/*
 * Times text work in two ways over one shared counter. Show gives 100 labels a new text and runs a
 * whole frame, while Lay calls the layout alone and touches no label. Because the counter never
 * goes back, numbered texts differ from call to call.
 */
using System.Diagnostics;
using Engine;
using Engine.UI;

namespace Bench;

/// <summary>What texts cost when they change and when they are first shown.</summary>
static class TextBench
{
    public static void Run()
    {
        Runtime.Start(new());
        var root = new Node("root").Add<UIRoot>().Node;
        var labels = Enumerable.Range(0, 100).Select(_ => root.AddChild().Add<Label>()).ToArray();
        int number = 0;

        var watch = Stopwatch.StartNew();
        // Has to come first, since the time for loading fonts belongs to this line of the table.
        Show(static _ => "灯火长路");
        Console.WriteLine($"| first text, fonts included | {watch.Elapsed.TotalMilliseconds:0} ms | |");
        int sign = 0x4E00;
        watch.Restart();
        // 30 rounds over 100 labels take 3,000 successive characters, U+4E00 to U+59B7, so no sign
        // comes twice.
        for (int i = 0; i < 30; i++) Show(_ => new((char)sign++, 1));
        Console.WriteLine($"| 3,000 Chinese signs, first shown | {watch.Elapsed.TotalMilliseconds:0} ms | |");

        Measure.Call("lay out 100 new numbers", () => Lay(static n => $"伤害 {n:N0}", new(18)));
        Measure.Call("lay out 100 new English names", () => Lay(static n => $"Lv.{n} Swordsman of the West", new(18)));
        Measure.Call("lay out 100 new Arabic texts", () => Lay(static n => $"الضرر {n} للهدف", new(18)));
        Measure.Call("lay out 100 new paragraphs",
            () => Lay(static n => $"{n} [6FDB80]对目标造成伤害[-]，并使其速度降低，持续三秒。对首领无效，冷却时间十二秒。", new(18) { Fit = TextFit.Wrap, MaxWidth = 300 }));
        Measure.Call("a frame in which 100 labels change", () => Show(static n => $"伤害 {n:N0}"));

        object? Show(Func<int, string> text)
        {
            foreach (var label in labels) label.Text = text(number++);
            Runtime.Frame(.02f);
            return null;
        }

        object? Lay(Func<int, string> text, TextStyle style)
        {
            for (int i = 0; i < 100; i++) _ = Texts.Layout(text(number++), style);
            return null;
        }
    }
}
