/*
 * Feeds small faulty schemas to the generator and compares the mistakes it tells. Each test hands
 * its text to Check, which reads it beside a small far.proto and gives back the mistakes, whether
 * they were thrown or returned. Assert.Single then demands exactly one, so a mistake that brings
 * on others fails the test.
 */
using Generator;

namespace Tests.Protocol;

public class SchemaTests
{
    /// <summary>A mistake on line 5 of a schema, and what the build says about it.</summary>
    public static TheoryData<string, string> Mistakes => new()
    {
        { "optional Horse horse = 1;", "There is no record Horse." },
        { "optional Far far = 1;", "Far needs the import of \"far.proto\"." },
        { "optional int32 a = 1; optional int32 a = 2;", "Road has a field a already." },
        { "optional int32 a = 2; optional int32 b = 2;", "b has the number 2, but field numbers rise and 2 is taken." },
        { "optional int32 a = 0;", "a has the number 0, but field numbers rise and 0 is taken." },
        { "optional int32 a = 32;", "Field numbers end at 31." },
        { "required int32 a = 1;", "Expected optional or repeated instead of required." },
        { "optional int32 a 1;", "Expected = instead of 1." },
        { "optional int32 a = x;", "Expected a number instead of x." },
        { "option (way) = HOME;", "There is no way HOME." },
        { "} message Bridge { option (id) = 202;", "Bridge has the number 202, but 201 is next." },
        { "} message Bridge { option (id) = 200;", "Bridge has the number 200, but 201 is next." },
        { "} message Road { option (id) = 201;", "here.proto has a message Road too." },
        { "} message Bridge {", "Bridge has the number 0, but 201 is next." },
        { "} }", "Expected a message instead of }." },
    };

    [Theory, MemberData(nameof(Mistakes))]
    public void A_mistake_is_told_with_its_place(string line, string text)
    {
        var mistake = Assert.Single(Check(("here.proto", $$"""
            syntax = "proto2";
            // A road.
            message Road {
              option (id) = 200;
              {{line}}
            }
            """)));

        Assert.Equal(("here.proto", 5, text), (mistake.Place.Path, mistake.Place.Line, mistake.Message));
    }

    /// <summary>
    /// Far holds the block from 100, so 250 fails because it is no multiple of 100, and 100 because
    /// it is taken.
    /// </summary>
    [Theory]
    [InlineData(250, "The first number of a schema is a multiple of 100, not 250.")]
    [InlineData(100, "far.proto has the numbers from 100 too.")]
    public void A_schema_has_a_block_of_numbers_of_its_own(int id, string text) =>
        Assert.Equal(text, Assert.Single(Check(("here.proto", $"message Road {{ option (id) = {id}; }}"))).Message);

    [Fact]
    public void A_file_that_breaks_off_is_told() =>
        Assert.Equal("The file ends too early.", Assert.Single(Check(("here.proto", "message Road {\n option (id) = 200;"))).Message);

    static IReadOnlyList<Mistake> Check((string Path, string Text) file)
    {
        try
        {
            Schema far = SchemaReader.Read("far.proto", "message Far { option (id) = 100; }"),
                here = SchemaReader.Read(file.Path, file.Text);
            return [.. SchemaCheck.Check([far, here])];
        }
        catch (Mistake mistake)
        {
            // A thrown Mistake ends the work at once and comes back as a list of one, so the tests
            // needn't know which step found it.
            return [mistake];
        }
    }
}
