using Engine.UI;

/// <summary>The mark over somebody to whom a quest leads. Things glow instead.</summary>
public sealed class HeadDataMission(EnumHeadType type, string prefabName) : HeadDataBase<UIHeadInfoMission>(type, prefabName)
{
    protected override void Fill()
    {
        if (Entity is null or DeviceEntity) return;
        var state = MissionManager.Instance.GetMissionNPCType(Entity);
        if (state == MissionStatusType.None) return;
        GetItemTitle()?.RefreshMissionState(state);
        SetItemHeight();
    }
}

/// <summary>The picture of a quest's mark.</summary>
[Control("UIHead_mission")]
public sealed class UIHeadInfoMission : HeadItem
{
    [Child("texture")] readonly Picture _texture = null!;

    public void RefreshMissionState(MissionStatusType state)
    {
        string path = state switch
        {
            MissionStatusType.Complete => SystemPrototype.GetStringConfig((int)EnumSystemIntParam.EffectIDHeadMissionComplete),
            MissionStatusType.NotComplete => SystemPrototype.GetStringConfig((int)EnumSystemIntParam.EffectIDHeadMissionNotComplete),
            _ => "",
        };
        Node.Active = path != "";
        Utilities.SetItemIcon(_texture, path, makePix: false);
    }

    public override int GetItemHeight() => (int)_texture.Height;
}
