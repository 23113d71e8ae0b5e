namespace Brambleholt.Ui;

/// <summary>A list of the shop. It shows every tab of its own kind.</summary>
public interface IContentView
{
    Node Node { get; }

    void Initialize(Game game);

    /// <summary>Answers whether it shows such tabs.</summary>
    bool TrySetContent(ContentTabSettings settings);

    void Show();

    void Hide();
}
