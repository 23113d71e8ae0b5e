namespace Brambleholt.Ui;

/// <summary>One book on the display holds the album and the stickers: each page leads to the other.</summary>
public sealed class BookTabs
{
    private readonly OMBButton _album = Build("Album", "animal_album");
    private readonly OMBButton _stickers = Build("Stickers", "sticker_book");
    private readonly BadgeView _badge = Kit.Badge("New");
    private bool _isWired;

    /// <param name="isAlbum">Whose page they are on.</param>
    public BookTabs(bool isAlbum)
    {
        (isAlbum ? _album : _stickers).Interactable = false;
        _stickers.Node.Add(_badge.Node.At(TextAnchor.UpperRight, 8f, 8f));
        Node = Kit.Row("Book", 10f, _album.Node, _stickers.Node);
    }

    public Node Node { get; }

    public void Show(Game game, Popup page)
    {
        Node.SetActive(game.StickerBookManager.IsUnlocked);
        _badge.SetAmount(game.StickerBookManager.PagesWithNews);
        if (_isWired) return;
        _isWired = true;
        _album.Clicked += () => Turn(game, page, new AnimalCollectionPopupRequest());
        _stickers.Clicked += () => Turn(game, page, new StickerBookPopupRequest());
    }

    private static void Turn(Game game, Popup from, PopupRequest to)
    {
        game.PopupManager.RequestInActiveSequence(to);
        from.ClosePopup(instant: true);
    }

    private static OMBButton Build(string name, string textKey)
    {
        var button = Kit.Button(name, ButtonStyleType.RectangleBeige, textKey, FontSize.Size22);
        button.SetUninteractableStyle(ButtonStyleType.RectangleRoundedGreen);
        button.Node.Fixed(180f, 48f);
        return button;
    }
}
