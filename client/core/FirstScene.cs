using Engine.UI;

/// <summary>What is there from the first moment on and outlives every scene: the application object and the interface's root.</summary>
public static class FirstScene
{
    /// <summary>Makes the scene; the game can be set up before it wakes.</summary>
    public static Game Open(Action<Game>? setUp = null)
    {
        var main = new Node("MainGame") { Active = false };
        var game = main.Add<Game>();
        game.isUseSDK = DeviceSettings.Current.Account != "";
        main.Add<DeviceInteract>();
        new Node("UIRoot", main) { Layer = GameLayer.UI }.Add<UIRoot>();
        if (DeviceSettings.Current.LogDisplay)
        {
            main.Add<ShowGameLog>().script_GameLog = main.Add<InGameLog>();
            main.Add<ShowFPS>();
        }
        setUp?.Invoke(game);
        main.Active = true;     // the game wakes when all of it is there
        return game;
    }
}
