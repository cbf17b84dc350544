/*
 * Checks figures made from the real characters and movements, and the reading of small sources
 * written for a single test. On the real content, Character.ReadAll gives the characters, Body the
 * drawings of one, and FigureMaker joins a body with the motion into a figure whose tracks, swaps
 * or pixels are compared. The tests with sources_ overwrite the character and motion files in a
 * temporary folder. The test class is created anew for each test, so these files don't meet.
 */
using Content;
using Content.Figures;
using Content.Pictures;
using Formats;

namespace ContentTests;

public sealed class FigureTests : IDisposable
{
    readonly Sources sources_ = new();
    readonly Workspace project_ = new(Workspace.FindRoot(AppContext.BaseDirectory));

    public void Dispose() => sources_.Dispose();

    [Fact]
    public void AFigurePutTogetherFromItsRigIsTheWholePicture()
    {
        var work = new Work(project_);
        var body = new Body(work, Character.ReadAll(work)[0], Palette.Read(work));
        var motion = Motion.Read(work);
        var figure = new FigureMaker(body, motion, new("Test", 1, 1, 0), Painter.Of(work)).Make("Test");
        // Going through Write and Read makes the comparison cover the stored form as well.
        figure = FigureFile.Read(figure.Write());
        string[] asked = ["IDLE", "WALK", "ATTACK", "ACTION1", "ACTION2", "SAD"];
        // Except leaves the asked names that the figure lacks, so further movements do no harm.
        Assert.Empty(asked.Except(figure.Movements.Select(movement => movement.Name)));
        Assert.Contains(figure.Bones, bone => bone.Name.StartsWith("Ef_Root", StringComparison.Ordinal));

        var whole = Painter.Of(work).Draw(body.Document("Whole", body.Whole(body.PoseName), 1));
        // One unit is one pixel here, and without a movement the rig stands at rest. The ground
        // point has to agree with the place of the feet in the whole drawing, or the pixels don't
        // line up.
        var rig = Painter.Render(
            "Rig", 600, 800, canvas => new FigurePainter(canvas, figure).Draw(new(300, 782), 1, null!, 0));
        // The shadow and the rims lie round and below the figure, so compare where the whole picture is drawn solid.
        var same = 0;
        var solid = 0;
        for (var y = 0; y < whole.Height; y++)
            for (var x = 0; x < whole.Width; x++)
            {
                var a = whole.Pixels.AsSpan((y * whole.Width + x) * 4, 4);
                if (a[3] < 255) continue;
                solid++;
                // Each picture starts at its own Left and Top, so a pixel goes by way of the
                // shared canvas. Column 5 of a whole picture with Left 40 is column 45 there, and
                // column 15 of a rig with Left 30.
                var b = rig.Pixels.AsSpan(((y + whole.Top - rig.Top) * rig.Width + x + whole.Left - rig.Left) * 4, 4);
                // The three colour differences are summed: 15, 15 and 17 make 47 and still count
                // as the same.
                if (Math.Abs(a[0] - b[0]) + Math.Abs(a[1] - b[1]) + Math.Abs(a[2] - b[2]) < 48) same++;
            }
        Assert.InRange(same / (double)solid, .97, 1);
    }

    [Fact]
    public void AMovementOfOnesOwnTakesThePlaceOfThePoses()
    {
        sources_.Write(Character.Source, "# id name hair pose\n1 a red calm\n2 b red ready\n3 c blue calm\n");
        sources_.Write(Motion.Source, "anim IDLE 10\nanim WALK 20\nanim IDLE 30 calm\nanim IDLE 40 3\n");
        var motion = Motion.Read(new Work(sources_.Workspace));
        // A third word ties a movement to a pose or an id, and it then replaces the plain one at
        // the same place in the list. Character 1 is calm and gets 30, character 2 has nothing of
        // its own and keeps 10, and character 3 is calm too but gets 40 by its id.
        Assert.Equal([30, 20], motion.Of(["1", "calm"]).Select(anim => anim.Last));
        Assert.Equal([10, 20], motion.Of(["2", "ready"]).Select(anim => anim.Last));
        Assert.Equal([40, 20], motion.Of(["3", "calm"]).Select(anim => anim.Last));

        sources_.Write(Motion.Source, "anim IDLE 10 clam\n");
        var error = Assert.Throws<SourceError>(() => Motion.Read(new Work(sources_.Workspace)));
        Assert.Equal((1, "movement"), (error.Line, error.Name));
    }

    /// <summary>Banners show friends in groups of their own. Drawings that lead on too often are left out silently.</summary>
    [Fact]
    public void AFigureInAGroupOfAnotherDrawingIsThere()
    {
        var work = new Work(project_);
        var body = new Body(work, Character.ReadAll(work)[0], Palette.Read(work));
        // The figure is reached in two steps, from #scene to #friend, and nothing else is drawn.
        // The height below therefore depends on the inner reference being followed.
        var scene = $"<defs>{body.Inset("friend", "calm")}<g id=\"scene\"><use xlink:href=\"#friend\"/></g></defs>"
            + "<use xlink:href=\"#scene\"/>";
        var svg = SvgSheet.Document(Body.Width, Body.Height, $"0 {Body.Top} {Body.Width} {Body.Height}", scene);
        var picture = Painter.Of(work).Draw(new Drawing("Scene", Body.Width, Body.Height, svg, "", 1));
        Assert.InRange(picture.Height, 600, Body.Height);
    }

    [Fact]
    public void NobodyJumpsWhereAMovementEndsAndTheNextBegins()
    {
        var work = new Work(project_);
        var motion = Motion.Read(work);
        foreach (var friend in Character.ReadAll(work))
        {
            var body = new Body(work, friend, Palette.Read(work));
            var figure = new FigureMaker(body, motion, new("Test", 1, .05f, 0), Painter.Of(work)).Make(friend["id"]);
            // What goes round ends as it has begun, what is done once ends at rest.
            foreach (var name in new[] { "IDLE", "WALK", "SAD" }) AssertNear(Pose(name, 0), Pose(name, 1), name);
            foreach (var name in new[] { "ATTACK", "ACTION1", "ACTION2" }) AssertNear(Pose(null, 0), Pose(name, 1), name);

            // Holds five numbers for each bone, with the channel's number as the offset. Scales
            // rest at 1, so 1 is taken off to make 0 mean rest in each channel. A null name finds
            // no movement and gives zeros throughout. A part of 0 is the beginning and 1 the end.
            float[] Pose(string? name, float part)
            {
                var pose = new float[figure.Bones.Length * 5];
                var movement = figure.Movements.FirstOrDefault(movement => movement.Name == name);
                foreach (var track in movement?.Tracks ?? [])
                    pose[track.Bone * 5 + (int)track.Channel] +=
                        track.At(movement!.Seconds * part) - (track.Channel >= FigureFile.Channel.ScaleX ? 1 : 0);
                return pose;
            }

            // The same tolerance of .5 holds for shifts, degrees and scales.
            void AssertNear(float[] one, float[] other, string name) =>
                Assert.True(one.Zip(other).All(pair => MathF.Abs(pair.First - pair.Second) < .5f), $"{friend["id"]} {name}");
        }
    }

    /// <summary>The end of one look must not take away the next, at a quick friend's tempo either.</summary>
    [Fact]
    public void EachLookOfAMovementIsSeen()
    {
        var work = new Work(project_);
        var motion = Motion.Read(work);
        foreach (var friend in Character.ReadAll(work))
        {
            var body = new Body(work, friend, Palette.Read(work));
            var figure = new FigureMaker(body, motion, new("Test", 1, .05f, 0), Painter.Of(work)).Make(friend["id"]);
            // Looks that reach beyond either end of the movement are passed over.
            foreach (var anim in body.Movements(motion))
                foreach (var look in anim.Swaps.Where(look => look.From >= 0 && look.Until <= anim.Last))
                {
                    var swaps = figure.Movements.First(movement => movement.Name == anim.Name).Swaps;
                    // This is the middle of the look at 30 frames a second: from 50 to 70 it is
                    // frame 60, at 2 seconds. Last takes the latest swap of the slot that has
                    // begun, so if the end of the look before came too late, its picture would be
                    // found here.
                    var shown = swaps.Last(swap =>
                        figure.Slots[swap.Slot].Name == look.Slot && swap.Time <= (look.From + look.Until) / 60);
                    // Id and movement are the same on both sides; they are there to tell in the
                    // failure message whose look is missing.
                    Assert.Equal(
                        (friend["id"], anim.Name, look.Picture),
                        (friend["id"], anim.Name, figure.Slots[shown.Slot].Pictures[shown.Picture].Name));
                }
        }
    }

    [Fact]
    public void TwoCharactersWithOneLookAreFound()
    {
        sources_.Write(Character.Source, "# id name hair\n1 a #112233\n2 b #445566\n\n3 c #112233\n");
        var error = Assert.Throws<SourceError>(() => Character.ReadAll(new Work(sources_.Workspace)));
        Assert.Equal((5, "figure", "3 looks just like 1"), (error.Line, error.Name, error.Message));
    }
}
