using com.quarn.common.message;

namespace Server;

/// <summary>A character, as it is kept.</summary>
public sealed class Role
{
    public long Id { get; set; }
    public int Realm { get; set; }
    public string Name { get; set; } = "";

    /// <summary>The row under which clients know profession and sex: 100 for a man, 200 for a woman, and the profession.</summary>
    public int Career { get; set; }

    public int Profession => Career % 100;
    public int Sex => Career / 100 - 1;

    public int Level { get; set; } = 1;

    /// <summary>Milliseconds since 1970, like <see cref="Played"/>.</summary>
    public long Created { get; set; }

    /// <summary>When it last went into the world; 0 for never.</summary>
    public long Played { get; set; }

    public Place Place { get; set; } = new();

    public LoginRole Record() => new() { RoleID = Id, Career = Career, RoleLevel = Level, RoleName = Name, CreateTime = Created, Weapon = Gear(1), Clothes = Gear(3) };

    /// <summary>What new characters wear: the row of the profession's first piece for a part of the body.</summary>
    public int Gear(int part) => Profession * 1000 + part * 100 + 1;
}

/// <summary>Where a character stands and looks, in ten-thousandths of a metre.</summary>
public sealed class Place
{
    public int Scene { get; set; } = 1001;
    public int X { get; set; }
    public int Y { get; set; }
    public int Z { get; set; }
    public int LookX { get; set; }
    public int LookZ { get; set; } = 10000;
}
