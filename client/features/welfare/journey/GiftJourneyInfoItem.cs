/// <summary>Keeps the <see cref="ClaimRow"/> of a journey's task up to date where it stands.</summary>
public sealed class GiftJourneyInfoItem : Component
{
    JourneyPrototype Info = null!;

    public void OnInitItem(JourneyPrototype task)
    {
        Info = task;
        Node.Get<ClaimRow>()!.Show(ClaimOf(task));
    }

    protected override void OnWake() => this.Listen(NotificationNames.GIFT_JOURNEY_REFRESHITEM, () => OnInitItem(Info));

    static Claim ClaimOf(JourneyPrototype task)
    {
        var (state, user) = (GiftJourneyLogic.GetState(task), EntityManager.User);
        var rewards = task.GetReward(user?.profession ?? 0, (int?)user?.professionData?.race ?? 0);
        return new(Utilities.FormatFailReturnOrigin(task.Desc, task.TypeParam), rewards, state, Act)
        {
            Progress = (GiftJourneyModule.Instance.GetProgress(task.JourneyType), task.TypeParam),
            Go = task.UiId == 0 ? null : Act,
        };

        void Act()
        {
            if (state == ClaimState.Claimable) GiftJourneyModule.SendMsgCGGetJourneyReward(task.PrototypeId);
            else ItemHelper.JumpToOrigin(task.UiId, 0);
            GiftManager.HideTipsGameReward();
        }
    }
}
