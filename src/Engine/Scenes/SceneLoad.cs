namespace Engine.Scenes;

/// <summary>
/// A scene on its way in. It stops at nine tenths until <see cref="MayActivate"/> says that it may come alive.
/// </summary>
public sealed class SceneLoad(string name, Action<Node> build) : Pending
{
    private const float Ready = 0.9f;

    public bool MayActivate { get; set; } = true;

    public Scene? Scene { get; private set; }

    internal void Step()
    {
        if (Progress < Ready)
        {
            Progress = Ready;
            return;
        }

        if (!MayActivate) return;
        var root = Node.AwakeRoot(name);
        Scene = new Scene(name, root);
        try
        {
            build(root);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            root.Destroy();
            Fail(exception);
            return;
        }

        Stage.Add(Scene);
        Finish();
    }
}
