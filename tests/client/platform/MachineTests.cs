/*
 * Checks how Machine reads battery and wireless signal from Linux's text files, using a made-up
 * folder and table.
 */
namespace Tests.ClientRoom.Platform;

public class MachineTests
{
    [Fact]
    public void The_battery_is_the_computers_own_and_not_its_mouses()
    {
        using var folder = new TempFolder();
        // Without a folder, or with only a device's battery in it, the answer is 100.
        Assert.Equal(100, Machine.Battery(folder["none"]));
        Supply("AC", ("type", "Mains"));
        Supply("hidpp_battery_0", ("type", "Battery"), ("scope", "Device"), ("capacity", "15"));
        Assert.Equal(100, Machine.Battery(folder.Path));
        Supply("BAT0", ("type", "Battery"), ("capacity", "73"));
        Assert.Equal(73, Machine.Battery(folder.Path));

        void Supply(string name, params (string Fact, string Value)[] facts)
        {
            Directory.CreateDirectory(folder[name]);
            // The line break at the end belongs to the test: the reader has to cope with it.
            foreach (var (fact, value) in facts) File.WriteAllText(Path.Combine(folder[name], fact), value + "\n");
        }
    }

    [Theory]
    [InlineData("", null)]
    [InlineData(" wlp3s0: 0000   35.  -75.  -256        0      0      0      0      0        0\n", 50)]
    public void The_signal_is_the_wireless_networks(string row, int? percent) => Assert.Equal(percent, Machine.Signal("""
        Inter-| sta-|   Quality        |   Discarded packets               | Missed | WE
         face | tus | link level noise |  nwid  crypt   frag  retry   misc | beacon | 22

        """ + row));
}
