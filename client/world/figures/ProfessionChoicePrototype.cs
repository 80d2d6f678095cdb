/// <summary>A profession in one sex: how it looks, and what a player sees before choosing it.</summary>
public sealed partial class ProfessionChoicePrototype : BasePrototype
{
    public EnumProfession profession { get; private set; }
    public EnumSex sex { get; private set; }
    public EnumRace race { get; private set; }
    [Icon] public string professionIcon { get; private set; } = "";
    [Icon] public string selectProfessionIcon { get; private set; } = "";
    [Icon] public string professionDescIcon { get; private set; } = "";

    /// <summary>In place of the portrait, where the sex isn't known.</summary>
    [Icon] public string strangerIcon { get; private set; } = "";

    /// <summary>The body without equipment.</summary>
    [Model] public string lowModel { get; private set; } = "";

    /// <summary>Models, with ";" between them.</summary>
    public string weapons { get; private set; } = "";

    [Column("Animation")] public string Animation { get; private set; } = "";

    /// <summary>Played when the profession is chosen.</summary>
    public int showSkillId { get; private set; }

    public int ActId { get; private set; }

    /// <summary>How capes and hair swing.</summary>
    [Column("dynamicBoneParam")] public float[] DynamicBoneParams { get; private set; } = [];

    /// <summary>Whether new players can choose it.</summary>
    public bool openFlag { get; private set; }

    /// <summary>The description's first line, in a few words.</summary>
    public string Motto => Desc.Split('\n')[0];

    /// <summary>The rest of the description.</summary>
    public string Story => Desc[Math.Min(Motto.Length + 1, Desc.Length)..];

    /// <summary>Players change only within a group.</summary>
    [Column("switchGroup")] public int SwitchProfessionGroupId { get; private set; }

    /// <summary>Bones that swing by themselves.</summary>
    public string[] DynamicBoneNames { get; private set; } = [];

    /// <summary>Outfits to look at before choosing.</summary>
    public List<Preview> previewList { get; } = [];

    public BodyCapsule Body { get; private set; } = BodyCapsule.Default;
    public Vector3 controllerPos => Body.Centre;
    public float controllerRadius => Body.Radius;
    public float controllerHeight => Body.Height;

    /// <summary>The packages and names of the body and the weapons of someone who wears nothing.</summary>
    public AssetBundleBatch[] GetModelPath() =>
    [
        new(ResourceAssetbundleDefine.PKG_ROLE_PLAYER, lowModel),
        .. weapons.Split([';', '；', '，'], StringSplitOptions.RemoveEmptyEntries)
            .Select(weapon => new AssetBundleBatch(ResourceAssetbundleDefine.PKG_ROLE_WEAPON, weapon)),
    ];

    /// <summary>Lets cape and hair of a body swing as the row says; with fewer than seven settings they keep their usual swing.</summary>
    public void LetSwing(Node? body)
    {
        if (DynamicBoneParams is not [var damping, var elasticity, var stiffness, var inertia, _, _, _, ..]) return;
        var swing = new SwayBoneSettings { m_Damping = damping, m_Elasticity = elasticity, m_Stiffness = stiffness, m_Inert = inertia };
        body?.Get<Animator>()?.Sway = swing.ToSway();
    }

    /// <summary>One outfit, by its pieces.</summary>
    public sealed record Preview(int[] equipIdList)
    {
        public int GetId() => equipIdList.FirstOrDefault();

        public string GetIcon() => Pieces().FirstOrDefault()?.Icon ?? "";

        /// <summary>Dresses someone in it.</summary>
        public void GetEqiupInfo(ChangeEquipInfo? info)
        {
            if (info is null) return;
            foreach (var piece in Pieces())
            {
                if (piece.Part == EnumEquipPartType.Part_Weapon) info.WeaponId = piece.PrototypeId;
                if (piece.Part == EnumEquipPartType.Part_Coat) info.Clothes = piece.PrototypeId;
            }
        }

        IEnumerable<EquipPrototype> Pieces() =>
            equipIdList.Select(id => EquipPrototype.Of(id)).OfType<EquipPrototype>();
    }

    protected override void OnLoadData(XmlRow element)
    {
        DynamicBoneNames = element.Texts("dynamicBone", [',']);
        if (DynamicBoneNames.Length == 0) throw new FormatException("The column dynamicBone is missing.");
        Body = BodyCapsule.Read(element);
        foreach (string column in (string[])["equipPreview1", "equipPreview2", "equipPreview3"])
            if (element.Ints(column, XmlUtil.Bar) is { Length: > 0 } outfit)
                previewList.Add(new(outfit));
    }
}
