namespace Brambleholt.Friends;

/// <summary>Where no server is known nobody can be reached.</summary>
public sealed class NoVisits : IVisitingApi
{
    public void GetVisitingData(string userId, Action<IslandsVisitingData> onSuccess, Action onError) => onError();

    public void AddLike(string userId, Action onSuccess, Action onError) => onError();

    public void AddUniqueVisit(string userId, Action onSuccess, Action onError) => onError();
}
