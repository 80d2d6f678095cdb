/// <summary>What the server says of a card or a daily pack.</summary>
public static class CardState
{
    public const int Waiting = 1, Taken = 2, NotActive = 3;
}
