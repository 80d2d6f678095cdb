using static EnumAttributeType;

/// <summary>What the player gains floats up beside him, clear of the blows over his head.</summary>
public sealed partial class MainUI
{
    [Child("HUDTextAttributeChange")] readonly HUDText _hudAttributeChange = null!;

    /// <summary>When the attributes last changed; experience begins anew with every level.</summary>
    int lastLevel;

    /// <summary>The experience that came, with what the levels in between have taken; 0 when the level fell.</summary>
    /// <param name="needed">What a level takes to the next one.</param>
    public static long ExpGain(AttributeDataChange change, int lastLevel, int level, Func<int, long> needed)
    {
        if (level < lastLevel) return 0;
        long gain = change.GetSub();
        for (int passed = lastLevel; passed < level; passed++) gain += needed(passed);
        return gain;
    }

    void ShowGains()
    {
        if (EntityManager.User is not { EntityAttribute: { } attributes } user) return;
        foreach (var (key, change) in attributes.GetChangeValue())
        {
            if (change.PreviousValue == -1 || !CharacterHelp.Instance.CanPlayAttributeTween(key)) continue;
            long gain = key == (int)Exp ? ExpGain(change, lastLevel, user.level, Needed) : change.GetSub();
            if (gain >= 1) ShowGain(key, gain);
        }
        lastLevel = user.level;

        long Needed(int level) => CharacterHelp.Instance.GetLevelGrowPrototype(user.profession, level)?.NeedExp ?? 0;
    }

    void ShowGain(int key, long gain)
    {
        var type = (EnumAttributeType)key switch { HP => EnumHUDType.HP, MP => EnumHUDType.MP, _ => EnumHUDType.AttributeChange };
        bool isNamed = type == EnumHUDType.AttributeChange;
        var text = _hudAttributeChange.Add(type, isNamed
            ? $"{CharacterHelp.GetAttributeName(key)} + {gain}"
            : $"+{gain}", EnumHUDTarget.Mine);
        if (text is not null && isNamed) text.label.Colour = CharacterHelp.Instance.GetPlayAttributeTweenColor(key);
    }
}
