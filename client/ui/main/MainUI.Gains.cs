using static EnumAttributeType;

/// <summary>What the player gains floats up in the middle.</summary>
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
            if (change.PreviousValue == -1 || PrototypeManager.Instance.GetPrototype<InitPrototype>(key) is not { attrChange: 1 } row) continue;
            long gain = key == (int)Exp ? ExpGain(change, lastLevel, user.level, Needed) : change.GetSub();
            if (gain >= 1) ShowGain((EnumAttributeType)key, row, gain);
        }
        lastLevel = user.level;

        long Needed(int level) => CharacterHelp.Instance.GetLevelGrowPrototype(user.profession, level)?.NeedExp ?? 0;
    }

    void ShowGain(EnumAttributeType attribute, InitPrototype row, long gain)
    {
        var type = attribute switch { HP => EnumHUDType.HP, MP => EnumHUDType.MP, _ => EnumHUDType.AttributeChange };
        var text = _hudAttributeChange.Add(type, type == EnumHUDType.AttributeChange ? $"{row.Name} + {gain}" : $"+{gain}", EnumHUDTarget.Mine);
        if (text is not null && type == EnumHUDType.AttributeChange) text.label.Colour = row.GetColor();
    }
}
