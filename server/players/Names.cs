namespace Server;

/// <summary>Makes up names for new characters: a family name and a given one.</summary>
static class Names
{
    static readonly string[] families =
    [
        "云 Yun", "沈 Shen", "顾 Gu", "陆 Lu", "秦 Qin", "楚 Chu", "燕 Yan", "白 Bai", "苏 Su", "柳 Liu", "萧 Xiao", "裴 Pei",
        "霍 Huo", "关 Guan", "石 Shi", "程 Cheng", "段 Duan", "康 Kang", "安 An", "曹 Cao", "米 Mi", "何 He", "叶 Ye", "江 Jiang",
    ];

    static readonly string[] men =
    [
        "行客 Xingke", "长风 Changfeng", "远山 Yuanshan", "破军 Pojun", "驼铃 Tuoling", "守关 Shouguan", "听雪 Tingxue", "无归 Wugui",
        "望舒 Wangshu", "千里 Qianli", "问剑 Wenjian", "沙白 Shabai", "照夜 Zhaoye", "北辰 Beichen", "牧野 Muye", "青锋 Qingfeng",
    ];

    static readonly string[] women =
    [
        "红柳 Hongliu", "月牙 Yueya", "灯影 Dengying", "轻尘 Qingchen", "飞雪 Feixue", "素衣 Suyi", "阿依 Ayi", "星落 Xingluo",
        "晚照 Wanzhao", "流沙 Liusha", "明珠 Mingzhu", "胡笳 Hujia", "琵琶 Pipa", "霜华 Shuanghua", "采薇 Caiwei", "云锦 Yunjin",
    ];

    public static IEnumerable<(string Chinese, string English)> Men(Dice dice, int count) => Make(dice, men, count);

    public static IEnumerable<(string Chinese, string English)> Women(Dice dice, int count) => Make(dice, women, count);

    static IEnumerable<(string Chinese, string English)> Make(Dice dice, string[] given, int count) =>
        Enumerable.Range(0, count).Select(_ =>
        {
            var (family, own) = (dice.Pick(families).Split(' '), dice.Pick(given).Split(' '));
            return (family[0] + own[0], $"{family[1]} {own[1]}");
        }).Distinct();
}
