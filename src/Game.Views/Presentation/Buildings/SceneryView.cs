namespace Brambleholt.Presentation;

/// <summary>A plant or stone. It rustles when it is touched. When its land is cleared it goes in a puff of leaves; every second one is heard.</summary>
public sealed class SceneryView : GridTileView
{
    private static bool _shouldPlaySfx = true;

    public override bool CanHide => false;

    public override void OnPressed()
    {
        Rustle();
        base.OnPressed();
    }

    public void Rustle()
    {
        PlayHop();
        PlayEffect(ParkEffect.Rustle);
    }

    protected internal override void OnGridObjectViewRemoved()
    {
        if (ActionInvoker.IsInvoking(Clear)) return;
        var delay = ((Scenery)GridObject).RemoveDelay;
        if (delay > 0f && Node.ActiveInTree) ActionInvoker.Invoke(this, Clear, delay);
        else Clear();
    }

    private void Clear()
    {
        PlayEffect(ParkEffect.SceneryDestroy);
        if (_shouldPlaySfx) AudioManager.PlayClip(Clip.SceneryDestroy);
        _shouldPlaySfx = !_shouldPlaySfx;
        base.OnGridObjectViewRemoved();
    }

    private void PlayEffect(ParkEffect effect)
    {
        if (Node.Parent is { } grid) SpawnedParticles.Play(effect, grid, SpriteRenderer!.Node.Position, SortingLayer.GridObjects, SpriteRenderer.SortingOrder + 1);
    }
}
