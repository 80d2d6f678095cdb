using Engine.UI;

/// <summary>What is there from the first moment on and outlives every scene: the application object and the interface's root.</summary>
public static class FirstScene
{
    public static Game Open()
    {
        var main = new Node("MainGame") { Active = false };
        var game = main.Add<Game>();
        new Node("UIRoot", main) { Layer = GameLayer.UI }.Add<UIRoot>();
        main.Active = true;     // the game wakes when all of it is there
        return game;
    }
}
