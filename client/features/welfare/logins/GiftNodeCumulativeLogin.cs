using Engine.UI;

/// <summary>The page of the login days, beside the next prize, which the player can turn.</summary>
[Control("Gift_NodeCumulativeLogin")]
public sealed class GiftNodeCumulativeLogin() : WelfarePage(NotificationNames.GIFT_CUMULATE_LOGIN)
{
    const int pet = 701;

    [Child("viewContent/gird")] readonly Grid _gird = null!;
    [Child("stage/labNext")] readonly Label _labNext = null!;
    [Child("stage/labName")] readonly Label _labName = null!;
    [Child("objectModelNode")] readonly ModelView _objectModelNode = null!;

    CumulativeLoginPrototype? shown;
    Vector3 standsAt;

    Node _tranModelNode => _objectModelNode.stand;

    public override void OnEnableUI()
    {
        shown = null;       // so that it faces the player again
        Refresh();
    }

    protected override void Build() => standsAt = _tranModelNode.LocalPosition;

    protected override void Refresh()
    {
        _gird.Show(GiftManager.GetMapCumulateLogin().Values, (DayCell cell, CumulativeLoginPrototype day) =>
        {
            int id = day.PrototypeId;
            var state = Claim.StateOf(GiftManager.IsGetCumulativeLogin(id), GiftManager.CanGetCumulativeLogin(id));
            cell.Show(day.Desc, day.GetReward(), state, () => GiftCumulativeLoginModule.SendMsgCGGetLoginGiftMsg(id));
        });
        if (GiftManager.Instance.GetNextModelData() is { } next && next != shown) RefreshModel(shown = next);
    }

    static BasePrototype? PrizeOf(CumulativeLoginPrototype row)
    {
        if (!GiftManager.TryGetCumulativeModel(row.modelId, out int kind, out int id)) return null;
        return kind switch
        {
            (int)EnumSystemOpen.Apperance_fashion => ExteriorPrototype.Of(id),
            (int)EnumSystemOpen.Apperance_ride => MountPrototype.Of(id),
            (int)EnumSystemOpen.Apperance_wing => WingsPrototype.Of(id),
            (int)EnumSystemOpen.Apperance_transformer => TransformersPrototype.Of(id),
            pet => PetBasisPrototype.Of(id),
            _ => null,
        };
    }

    void RefreshModel(CumulativeLoginPrototype row)
    {
        var prize = PrizeOf(row);
        _labNext.Text = Lang.Gift_LoginGive.With(row.Desc);
        _labName.Text = prize is AppearancePrototype look ? look.NameAndTime : prize?.Name ?? "";
        _objectModelNode.Clear();
        StartLoadModel(row, prize);
        _tranModelNode.LocalPosition = standsAt + row.tranSformP.LastOrDefault();
        _tranModelNode.LocalRotation = Rotations.FromAngles(row.tranSformR.LastOrDefault());
    }

    void StartLoadModel(CumulativeLoginPrototype row, BasePrototype? prize)
    {
        int sex = EntityManager.User?.sex ?? 0;
        var scale = row.tranSformS.LastOrDefault(Vector3.One);
        switch (prize)
        {
            case MountPrototype mount: _objectModelNode.Show(mount.modelMount)?.LocalScale = scale; break;
            case TransformersPrototype form: _objectModelNode.Show(form.GetModelPath(sex))?.LocalScale = scale; break;
            case PetBasisPrototype companion: _objectModelNode.Show(companion.Model)?.LocalScale = scale; break;
            case ExteriorPrototype costume:
                _objectModelNode.ShowUserIn(costume, scale);
                if (row.Actlevel is [var his, var hers]) _objectModelNode.Play(sex == 0 ? his : hers);
                break;
            case WingsPrototype wings:
                foreach (var (side, model) in wings.Hangings.Keys.Index())
                    _objectModelNode.AddToGroup(model, row.tranSformP.ElementAtOrDefault(side),
                        Rotations.FromAngles(row.tranSformR.ElementAtOrDefault(side)),
                        row.tranSformS.ElementAtOrDefault(side));
                break;
        }
    }
}
