/*
 * Checks how requests to disable input switch registered handlers on and off by their flags. The
 * constructor registers two handlers with one request handler, one for the camera flag and one for
 * the whole island, and the tests send requests and read IsOn. A handler goes off only once the
 * pending requests together cover its flags, so the two can differ after the same request.
 */
namespace Brambleholt.Tests.Ui;

public sealed class InputDisableTests
{
    private readonly InputDisableRequestHandler _requests = new();
    private readonly Part _camera = new(InputHandlerFlags.IslandCamera);
    private readonly Part _whole = new(InputHandlerFlags.Island);

    public InputDisableTests()
    {
        _requests.RegisterInputHandler(_camera);
        _requests.RegisterInputHandler(_whole);
    }

    [Fact]
    public void A_part_is_off_while_requests_cover_all_of_it()
    {
        _requests.RequestDisableInput(new(InputDisableRequestSource.Tutorial, InputHandlerFlags.IslandCamera));
        Assert.Equal((false, true), (_camera.IsOn, _whole.IsOn));

        _requests.RequestDisableInput(new(InputDisableRequestSource.RoadBuilder, InputHandlerFlags.IslandInput | InputHandlerFlags.IslandOverlay));
        // Camera, input and overlay from two sources now add up to the whole island.
        Assert.False(_whole.IsOn);

        _requests.RequestEnableInput(new(InputDisableRequestSource.Tutorial, InputHandlerFlags.IslandCamera));
        // The road builder's request still stands, but without the camera it no longer covers the
        // whole.
        Assert.Equal((true, true), (_camera.IsOn, _whole.IsOn));
    }

    [Fact]
    public void Equal_requests_are_one()
    {
        var request = new InputDisableRequest(InputDisableRequestSource.BuildingBuilder, InputHandlerFlags.IslandCamera);
        _requests.RequestDisableInput(request);
        // The copy is equal by value, so a single enable must lift both requests.
        _requests.RequestDisableInput(request with { });
        _requests.RequestEnableInput(request with { });
        Assert.True(_camera.IsOn);
    }

    [Fact]
    public void Newcomers_learn_what_is_off_and_leavers_are_switched_on()
    {
        _requests.RequestDisableInput(new(InputDisableRequestSource.Cutscene, InputHandlerFlags.Island));
        var late = new Part(InputHandlerFlags.IslandInput);
        _requests.RegisterInputHandler(late);
        Assert.False(late.IsOn);

        _requests.UnregisterInputHandler(late);
        Assert.True(late.IsOn);
    }

    private sealed class Part(InputHandlerFlags flags) : IInputHandler
    {
        public bool IsOn { get; private set; } = true;

        public InputHandlerFlags Flags => flags;

        public void EnableInput() => IsOn = true;

        public void DisableInput() => IsOn = false;
    }
}
