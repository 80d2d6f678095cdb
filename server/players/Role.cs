namespace Server;

/// <summary>Who a character is: the document that the login shows.</summary>
public sealed class Role
{
    public long Id { get; set; }
    public int Realm { get; set; }

    /// <summary>0 for a resident.</summary>
    public long Account { get; set; }

    public bool IsResident => Account == 0;

    public string Name { get; set; } = "";

    /// <summary>The row under which clients know profession and sex: 100 for a man, 200 for a woman, and the profession.</summary>
    public int Career { get; set; }

    public int Profession => Career % 100;
    public int Sex => Career / 100 - 1;

    public int Level { get; set; } = 1;

    /// <summary>The rows of the pieces that it is seen in.</summary>
    public int Weapon { get; set; }

    public int Clothes { get; set; }

    /// <summary>How far its weapon is strengthened.</summary>
    public int WeaponLevel { get; set; }

    /// <summary>Milliseconds since 1970, like <see cref="Played"/>.</summary>
    public long Created { get; set; }

    /// <summary>When it last went into the world; 0 for never.</summary>
    public long Played { get; set; }

    public LoginRole Record() => new()
    {
        RoleID = Id, Career = Career, RoleLevel = Level, RoleName = Name, CreateTime = Created, Weapon = Weapon, Clothes = Clothes,
        WeaponLevel = WeaponLevel,
    };
}
