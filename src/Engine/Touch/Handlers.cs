namespace Engine.Touch;

/// <summary>The event goes to the nearest node, from the touched one upwards, that has a component for it.</summary>
public interface IPointerHandler;

public interface IDown : IPointerHandler
{
    void OnPointerDown(Pointer pointer);
}

public interface IUp : IPointerHandler
{
    void OnPointerUp(Pointer pointer);
}

/// <summary>Touched and let go on the same thing, without a drag in between.</summary>
public interface IClick : IPointerHandler
{
    void OnPointerClick(Pointer pointer);
}

/// <summary>The mouse's other button; fingers have none.</summary>
public interface ISecondaryClick : IPointerHandler
{
    void OnSecondaryClick(Pointer pointer);
}

public interface IDrag : IPointerHandler
{
    void OnBeginDrag(Pointer pointer);

    void OnDrag(Pointer pointer);

    void OnEndDrag(Pointer pointer);
}

public interface IScroll : IPointerHandler
{
    void OnScroll(Pointer pointer);
}
