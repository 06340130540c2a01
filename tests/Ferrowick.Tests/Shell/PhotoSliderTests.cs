namespace Ferrowick.Tests.Shell;

public class PhotoSliderTests
{
    readonly World world = new();
    readonly PhotoSlider slider;

    public PhotoSliderTests()
    {
        world.Stage.Resize(1920, 1080);
        slider = world.Add(
            new PhotoSlider(
                "Slider",
                600,
                200,
                new SceneObject("A"),
                new SceneObject("B") { Active = false },
                new SceneObject("C") { Active = false }
            )
        );
    }

    void Play(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            world.Step(1 / 60f);
    }

    /// <summary>Answers how far the first picture has been pulled out of the frame.</summary>
    float Pull(float by)
    {
        world.Input.Move(300, 100);
        world.Input.Press();
        world.Input.Move(300 + by, 100);
        Play(0.5f);
        var at = slider.Find("Mask/SlideArea")!.Shift.X;
        world.Input.Release();
        Play(1);
        // Under the pointer no picture comes by itself.
        world.Input.Move(0, 1000);
        return at;
    }

    [Fact]
    public void A_single_picture_stands_still_and_several_advance_by_themselves_or_by_a_drag()
    {
        Play(6);
        Assert.Equal((0f, 0), (Pull(-200), slider.currentPhotoIndex));

        slider.ActiveChildElement(1);
        slider.ActiveChildElement(2);
        Play(4.9f);
        Assert.Equal(0, slider.currentPhotoIndex);
        Play(0.3f);
        Assert.Equal(1, slider.currentPhotoIndex);

        Play(1);
        Assert.Equal((-800f, 2), (Pull(-200), slider.currentPhotoIndex));
        Assert.Equal((-1200f, 0), (Pull(-200), slider.currentPhotoIndex)); // nothing comes after the last one
        Assert.Equal((0f, 2), (Pull(200), slider.currentPhotoIndex));
        Assert.Equal((-1200f, 2), (Pull(0), slider.currentPhotoIndex));
    }
}
