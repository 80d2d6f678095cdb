/// <summary>The titles of one line, or the achievements of one category, in table order.</summary>
public sealed class GloryPrototypeGroup(int group, IEnumerable<GloryPrototype> rows)
{
    /// <summary>A title or an achievement as it stands for the player. Times are milliseconds since 1970.</summary>
    public sealed class GloryData(GloryPrototype config)
    {
        public GloryPrototype config { get; } = config;
        public bool obtain { get; set; }

        /// <summary>When he loses it; -1 for never.</summary>
        public long timeLimit { get; private set; } = -1;

        public long timeOutData { get; private set; } = -1;
        public long addTime { get; private set; }
        public bool isReceiveReward { get; set; }

        public bool show => config.Show;
        public bool CanClaim => obtain && !isReceiveReward;

        public bool IsCurIdentity => IdentityManager.Instance.identityCamp is var camp
            && (config.IdentityList.Length == 0 || camp == EnumIdentityType.None || config.IdentityList.Contains((int)camp));

        public bool IsCurProfession =>
            config.profression == EnumProfession.None || (int)config.profression == EntityManager.User?.profession;

        /// <summary>Nobody can get it any more.</summary>
        public bool IsTimeOut => TimeManager.Instance.currenTime > config.TimeOut;

        public void Obtain(GloryGetInfoMsg info)
        {
            obtain = true;
            timeLimit = info.TimeLimit;
            timeOutData = info.TimeOutDate;
            addTime = info.AddTime;
            isReceiveReward = info.RewardFlag != 0;
        }
    }

    /// <summary>The titles' group id, or the achievements' category.</summary>
    public int Group => group;

    public List<GloryData> gloryDataList { get; } = [.. rows.Select(row => new GloryData(row))];

    public bool Obtain => gloryDataList.Exists(data => data.obtain);
    public int Type => gloryDataList.FirstOrDefault()?.config.Type ?? -1;

    public GloryData? Find(int gloryId) => gloryDataList.Find(data => data.config.PrototypeId == gloryId);

    /// <summary>Of a line of titles: the best that the player has, and the next to earn. One that stands alone may be a secret.</summary>
    public IEnumerable<GloryData> Shown()
    {
        var his = gloryDataList.FindAll(data => data is { IsCurIdentity: true, IsTimeOut: false, IsCurProfession: true });
        if (his.FindLast(data => data.obtain) is { } best) yield return best;
        if (his.Find(data => !data.obtain) is { } next && (next.show || gloryDataList.Count > 1)) yield return next;
    }
}
