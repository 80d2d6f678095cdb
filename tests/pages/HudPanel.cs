/*
 * Gives each sample text its own HUDText in a row across the screen and adds the same text to it
 * every 0.4 seconds, so that its motion can be watched for as long as the page is open.
 */
using Engine;
using Engine.UI;

namespace Tests.Pages;

/// <summary>Every kind of floating text, again and again.</summary>
sealed class HudPanel : Page
{
    static readonly (EnumHUDType Type, object Content, EnumHUDTarget Target)[] texts =
    [
        (EnumHUDType.Normal, "3,482", EnumHUDTarget.Other), (EnumHUDType.Crit, "12,960", EnumHUDTarget.Other),
        (EnumHUDType.Normal, "-1,204", EnumHUDTarget.Mine),
        (EnumHUDType.Evade, "闪避", EnumHUDTarget.Other), (EnumHUDType.Immune, "免疫", EnumHUDTarget.Mine),
        (EnumHUDType.HP, 820, EnumHUDTarget.Mine),
        (EnumHUDType.MP, 140, EnumHUDTarget.Mine), (EnumHUDType.AttributeChange, "攻击 +25", EnumHUDTarget.Mine),
    ];

    public override void Fill(Node screen)
    {
        for (int i = 0; i < texts.Length; i++)
        {
            var (type, content, target) = texts[i];
            var shown = screen.AddChild($"{type}").Add<HUDText>();
            // Eight texts 150 apart run from -525 to 525, centred on the screen; another entry
            // needs a new offset.
            shown.Node.LocalPosition = new(i * 150 - 525, 0, 0);
            shown.Repeat(0, .4f, () => shown.Add(type, content, target));
        }
    }
}
