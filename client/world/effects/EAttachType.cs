/// <summary>Where an effect is put.</summary>
public enum EAttachType
{
    Entity = 0, World = 1, UI = 2, MainCamera = 3, Missiles = 4, CinemaRole = 5, ExpFly = 6, Mount = 7, AdaptEntity = 8,
    DropItem = 9,
}
