/*
 * Checks the audio tables and what really plays in the scene. Playing looks at one node and takes
 * any sound, whereas Heard searches all scene roots and keeps only loops, so that passing noises
 * don't disturb the comparison of music and air. The last test looks at the mute flag only after
 * leaving and returning, so the setting has to outlast that.
 */
using Engine;

namespace Tests.Whole;

public class SoundscapeTests
{
    static IEnumerable<string> Playing(Node node) => node.GetAll<AudioSource>().Where(s => s.IsPlaying).Select(s => s.Clip!.Name);

    static IEnumerable<string> Heard =>
        Scenes.Roots.SelectMany(root => root.GetAllBelow<AudioSource>())
            .Where(s => s is { IsPlaying: true, Loop: true }).Select(s => s.Clip!.Name);

    [Fact]
    public void Every_place_has_music_and_every_sound_lies_in_the_package_of_its_kind()
    {
        using var game = TestGame.InWorld();
        var tables = PrototypeManager.Instance;
        // A scene whose audio row is missing gives null here, and fails like one with the wrong
        // type.
        Assert.All(tables.GetTableList<SceneMapPrototype>().Where(scene => scene.mapPic != ""),
            scene => Assert.Equal(EnumAudioType.Background, tables.GetPrototype<AudioPrototype>(scene.AudioId)?.AudioType));
        Assert.All(Enum.GetValues<EnumCue>(), cue => Assert.NotNull(tables.GetPrototype<AudioPrototype>((int)cue)));
        foreach (var row in tables.GetTableList<AudioPrototype>())
        {
            // A fresh node for each row keeps the sounds of earlier rows out; the ears are
            // searched too, as a sound may play there instead.
            var place = new Node("place");
            AudioManager.Instance.PlayAudio(row.PrototypeId, place, mustPlay: true);
            Assert.Contains(row.AudioName, Playing(place).Concat(Playing(AudioManager.Instance.Ears)));
        }
    }

    [Fact]
    public void Music_and_air_change_with_the_place()
    {
        const int snowPass = 1003;
        using var game = TestGame.InWorld();
        game.GoTo(snowPass, 85, 33);
        game.Until(() => Heard.Contains("amb_wind"));
        // The whole list must match, so a loop left over from the former place fails it too.
        Assert.Equal(["amb_fire", "amb_wind", "bgm_pass"], Heard.Order());
    }

    [Fact]
    public void Who_wants_no_music_hears_none_as_another_character_either()
    {
        using var game = TestGame.InWorld();
        UIControlCenter.UIManager.OpenMutexUI(EnumUIType.theSettingUI);
        game.Click(ObjectCommon.GetChild(game.Shown<SettingUI>(EnumUIType.theSettingUI).Node, "Toggle_Sound")!);
        game.LeaveAndReturn();
        Assert.True(AudioManager.Instance.IsMuteBackground);
    }
}
