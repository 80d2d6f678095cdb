/// <summary>A module that hears the server; it registers its handlers when it joins the registry.</summary>
public interface IServerMessage
{
    void RegisterMessageHandler();
}
