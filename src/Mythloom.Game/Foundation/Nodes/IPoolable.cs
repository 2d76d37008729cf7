namespace Mythloom.Game.Foundation;

/// <summary>Is notified when its pool hands it out and takes it back.</summary>
public interface IPoolable
{
    void OnSpawned();

    void OnDespawned();
}
