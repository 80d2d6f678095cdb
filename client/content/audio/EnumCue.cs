/// <summary>The sounds that the code asks for, each a row of the audio table.</summary>
public enum EnumCue
{
    Click = 3001, WindowOpens = 3002, WindowCloses = 3003, Tab = 3004, Refusal = 3007, Notice = 3008,
    Fall = 4018, PickUp = 4019, Coins = 4101, Reward = 4102,
}
