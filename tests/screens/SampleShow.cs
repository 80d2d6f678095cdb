using Engine;
using Tests.Pages;

namespace Tests.Screens;

/// <summary>Shows a screen with its sample data in a game of its own. Whenever a file is saved, it is packed and opened anew.</summary>
static class SampleShow
{
    /// <summary>The sample of that name, else the first of the screen in that file. None for controls, and where a page is.</summary>
    public static (Samples Group, Sample Sample)? Find(string name)
    {
        if (typeof(Page).Assembly.GetType($"{typeof(Page).Namespace}.{name}") is not null) return null;
        var all = Samples.Groups.SelectMany(group => group.All.Select(sample => (group, sample))).ToList();
        int found = all.FindIndex(one => one.sample.Name == name);
        if (found < 0) found = all.FindIndex(one => FileOf(one.sample) == name);
        return found < 0 ? null : all[found];

        static string? FileOf(Sample sample) =>
            sample.Screen is { } screen ? UIManager.GetUIDefineAttribute(screen)?.PrefabName : null;
    }

    /// <param name="picture">Where to keep a picture instead of waiting for the window to be closed.</param>
    public static int Run(Samples group, Sample sample, string? picture, int width)
    {
        Log.Least = LogLevel.Error;     // or the faults would drown in it
        while (true)
        {
            var saved = PageFiles.LastSaved;
            bool isSeen = false, hasChanged = false;
            var faults = Open();
            foreach (string fault in faults) Console.Error.WriteLine(fault);
            if (!hasChanged) return faults.Count == 0 ? 0 : 1;
            using var build = System.Diagnostics.Process.Start(Path.Combine(Pictures.Root(), "tools", "build"), "tests");
            build.WaitForExit();

            List<string> Open()
            {
                using var window = new TestWindow(width, width * 750 / 1334) { Blind = true };
                using var game = group.Start(DeviceLanguage.ChineseSimplified, window);
                game.Pass(seconds: 3);      // the city's title has gone
                return new Tour(game, [new("", width, width * 750 / 1334)], (_, _) => Look(window, game)).Take([sample]);
            }

            void Look(TestWindow window, TestGame game)
            {
                window.Blind = false;
                game.Frames();
                if (picture is null)
                {
                    window.Devices.Screen.FrameRate = 60;
                    while (!Runtime.Quitting && !(hasChanged |= PageFiles.LastSaved > saved)) game.Frames();
                }
                else if (!isSeen)
                {
                    using var shot = window.Picture();
                    Pictures.Write(shot, picture);
                }
                (isSeen, window.Blind) = (true, true);
            }
        }
    }
}
