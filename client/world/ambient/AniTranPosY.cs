/// <summary>A prop that bobs up and down while it spins.</summary>
public sealed class AniTranPosY : Spinner
{
    /// <summary>Metres up and down, and how many more at most, by chance.</summary>
    [Setting] public float JuLi = .5f, BianShu = .1f;

    /// <summary>Metres a second.</summary>
    [Setting] public float PinLv = 1;

    [Setting] public float rotateSpeed = 20;

    int isLeft = 1;
    Vector3 chuShiPos;

    /// <summary>It has been up, and sinks.</summary>
    bool IsUp;

    float zuiDaPosY => chuShiPos.Y + JuLi;
    float zuiXiaoPosY => chuShiPos.Y - JuLi;

    protected override Vector3 DegreesASecond => new(0, rotateSpeed * isLeft, 0);

    protected override void OnStart()
    {
        JuLi += Chance.Dice.NextSingle() * BianShu;
        IsUp = Chance.Dice.Next(2) == 0;
        isLeft = Chance.Dice.Next(2) == 0 ? 1 : -1;
        chuShiPos = Node.Position;
    }

    protected override void OnStep()
    {
        Node.Position += Node.Up * ((IsUp ? -PinLv : PinLv) * Clock.Delta);
        base.OnStep();
        IsUp = IsUp ? Node.Position.Y > zuiXiaoPosY : Node.Position.Y >= zuiDaPosY;
    }
}
