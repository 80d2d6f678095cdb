/*
 * Drives the pet's window by clicks and compares what it says with the client's PetManager, the
 * bag and what the server keeps. Most tests set the pet up through Change, which edits the
 * server's copy and makes the client ask for it again, then Give the goods, Open a tab and Press
 * parts of it. Some send messages to the server directly, to reach cases that the window's own
 * clicks would not. Grid numbers differ by place: gdskill/0 in the overview is skill grid 1 in the
 * manager, as grid 0 holds the born skill.
 */
using Engine;
using Engine.UI;
using com.quarn.common.message;
using Server;

namespace Tests.ClientRoom.Features.Pets;

public sealed class PetWindowTests() : PetGame(level: 30)
{
    [Fact]
    public void Food_from_the_bag_raises_it_up_to_its_masters_level()
    {
        // One level below the master's 30, so that a single level is left to gain.
        Change(pet => pet.Level = 29);
        Give($"{jerky},20");
        OpenBag();
        Choose(jerky, "usebtn");
        var dialog = game.Shown<PetLevelUpUI>(EnumUIType.PetLevelUpUI);
        game.Pass(.5);
        Press("cb", dialog);
        Press("Cells/0", dialog);
        // With the box switched once, a click feeds one jerky: 20 become 19, and the pet has 200
        // of 1500.
        Assert.Equal((29, 19, "200/1500"), (Manager.Level, Count(jerky), Window!.Says("petExpProgress/Label")));
        long score = Manager.FightScore;
        Press("cb", dialog);
        Press("Cells/0", dialog);
        // Switched back, a click feeds as many as the level takes: 7 more make 200 + 7 × 200 =
        // 1600, which passes 1500, and 19 − 7 leaves 12.
        Assert.Equal((30, 12), (Manager.Level, Count(jerky)));
        Assert.True(Manager.FightScore > score && Window!.Says("petScore") == $"{Manager.FightScore}");
        Press("Cells/0", dialog);
        Assert.True(Count(jerky) == 12 && TestGame.Reads("higher level than you") && !HasRedPoint("att"));
    }

    [Fact]
    public void When_its_food_is_used_up_the_next_click_takes_no_dearer_one()
    {
        Give($"{jerky},1|{treat},1");
        Open();
        Press("btnAdd");
        var dialog = game.Shown<PetLevelUpUI>(EnumUIType.PetLevelUpUI);
        // The first click eats the only jerky, and the treat is then the food that is left. The
        // second click on the same cell must not eat it.
        for (int i = 0; i < 2; i++) Press("Cells/0", dialog);
        Assert.Equal((0, 1), (Count(jerky), Count(treat)));
    }

    [Fact]
    public void A_click_on_a_book_learns_none_that_has_just_come_in_its_place()
    {
        Give($"{venomBook},1");
        Open("skill");
        Press("skills/active/0");
        game.Pass(1);
        // The place is kept as a point on the screen, since the list changes when the second book
        // arrives and the same part would no longer mean the same book.
        var learn = Window!.Part("learn/sv/View/Cells/0/btn").Position;
        Give($"{pounceBook},1");
        game.ClickAt(learn);
        game.Pass(.3);
        // The click came right after the change, so it learns neither book. Half a second later
        // the same point teaches pounce, which proves that the new book had indeed moved there.
        Assert.Equal(0, Manager.GetSkillId(1));
        game.Pass(.5);
        game.ClickAt(learn);
        game.Until(() => Manager.GetSkillId(1) == pounce);
    }

    [Fact]
    public void Food_that_is_found_meanwhile_appears_in_the_open_dialog()
    {
        Open();
        Press("btnAdd");
        Assert.False(TestGame.Reads("Jerky"));
        Give($"{jerky},1");
        game.Pass(.5);
        Press("Cells/0", game.Shown<PetLevelUpUI>(EnumUIType.PetLevelUpUI));
        Assert.Equal(0, Count(jerky));
    }

    [Fact]
    public void What_was_too_much_at_its_masters_level_counts_at_his_next()
    {
        // The pet stands at its master's level with 2000 experience in store. Once he rises, that
        // store pays for level 31, and the rest has to be less than the next level needs.
        Change(pet => (pet.Level, pet.Exp) = (30, 2000));
        game.OnServer(me => me.Trade(get: Goods.Exp(10_000_000)));
        game.Pass(.3);
        Assert.Equal(31, Manager.Level);
        Assert.True(Manager.Exp < Manager.NeededExp);
    }

    [Fact]
    public void A_new_name_stands_in_the_window_and_over_its_head_as_it_was_typed()
    {
        CallOut();
        Open();
        Press("btnRename");
        var dialog = game.Shown<PetRenameUI>(EnumUIType.PetRenameUI);
        // Nothing has been typed yet, so the dialog asks for a name and stays open for the second
        // try.
        Press("ok", dialog);
        Assert.True(TestGame.Reads("Enter a name"));
        dialog.Node.GetBelow<TextInput>()!.Value = " [ff0000]Fang ";
        Press("ok", dialog);
        // The spaces at both ends are dropped, but the bracketed code stays part of the name, in
        // the window as well as over the pet.
        Assert.Equal(("[ff0000]Fang", "[ff0000]Fang"), (Window!.Says("petName"), Manager.PetEntity!.entityName));
        Assert.Null(Node.FindComponent<PetRenameUI>());
    }

    [Fact]
    public void A_training_counts_only_when_it_is_saved_and_waits_for_that_over_a_restart()
    {
        // There are 22 treats of two kinds: one for the single training, 20 for the big one, and
        // one to spare.
        Give($"{treat},15|{treat + free},7");
        Open("train");
        Press("wash");
        Press("wash20");
        // Only the first training was paid for, 15 − 1 = 14. The second came within the same
        // second and was refused without a cost.
        Assert.True(Count(treat) == 14 && TestGame.Reads("Please wait 1 s"));
        game.Pass(1);
        Press("wash20");
        game.Answer(ok: false);     // he is asked, as the result that he hasn't saved is better
        Assert.Equal(14, Count(treat));
        Press("wash20");
        game.Answer(ok: true);
        string proposed = Window!.Says("new/grow/value");
        // The proposal shows a gain, while the pet's own growth is still the 500 it began with.
        Assert.True(proposed.Contains("(+", StringComparison.Ordinal) && Manager.GrowNum == 500);
        Assert.Equal((true, false), (Window!.Shows("new/grow/up"), Window!.Shows("new/grow/down")));
        // A talent has its upward arrow exactly when it has a change to show.
        Assert.All(Window!.Node.GetAllBelow<PetTalentItem>(), talent => Assert.Equal(talent.Says("change") != "", talent.Shows("up")));

        game.LeaveAndReturn();
        game.Pass(1);
        Open("train");
        Press("Grid_Toggle/att");
        Press("Grid_Toggle/train");
        Assert.Equal(proposed, Window!.Says("new/grow/value"));
        Press("save");
        // The saved value followed by its gain must give the proposed text again: a gain of 12
        // makes GrowNum 512 and the ending (+12).
        Assert.Equal(proposed, $"{Window!.Says("last/grow/value")} (+{Manager.GrowNum - 500})");
    }

    [Theory]
    [InlineData("att")]
    [InlineData("train")]
    [InlineData("advan")]
    [InlineData("skill")]
    [InlineData("auth")]
    public void An_open_page_shows_after_a_broken_line_what_was_done_unheard(string page)
    {
        const int rabbit = 100003;
        // The second form is what the book in the last wish needs, and the proposal of 80 is what
        // the first wish saves.
        Change(pet => (pet.Forms, pet.Proposal) = ([pet.Form, rabbit], new() { [Stat.PetTalentPP] = 80 }));
        Give($"{ink},7|{pounceBook},1|{jerky},9|{soulStone},3|2004,5000");
        Open(page);
        // The wish to learn names the book by its pid, so this is read while the client still has
        // its bag in view.
        long book = Bag.GetPackItemBySid(pounceBook)!.pid;
        // The order matters: the stage is refused to an untrained pet, so the proposal has to be
        // saved before the wish for the next stage.
        PacketDistributed[] wishes = [new CGPetTrainSaveMsg(), new CGUpStageMsg(), new CGPetAddExp { ItemSid = jerky },
            new CGPetLearnSkillMsg { Grid = 1, ItemGuid = book }, new CGPetChangeMsg { Type = 1, PetSid = rabbit },
            new CGAddPetBookExp { TemplateID = 100, Item = ink, Type = 1 }];
        // The server answers these wishes without the client hearing it, so the open page can only
        // learn of them when the line is back.
        game.CutLine(unheard: me => Array.ForEach(wishes, wish => game.Server.Answer(me, wish)));
        game.Pass(.5);
        string shown = Words();
        Press("closeButton");
        Open(page);
        Assert.Equal((2, rabbit, pounce), (Manager.StageLevel, Manager.PrototypeId, Manager.GetSkillId(1)));
        // A freshly opened page serves as the measure: the page that stayed open must already have
        // shown the same words.
        Assert.Equal(Words(), shown);

        // Joins the texts of the labels that are visible now; those on hidden pages would blur the
        // comparison.
        static string Words() =>
            string.Join('|', Window!.Node.GetAllBelow<Label>().Where(label => label.Node.ActiveInTree).Select(label => label.Text));
    }

    [Fact]
    public void Saving_a_weaker_training_asks_first()
    {
        // Growth is 500 + 20 = 520 before saving. The proposal is added to what is already
        // trained, so accepting it gives 520 − 5 = 515.
        Change(pet => (pet.Trained[Stat.PetTalentPP], pet.Proposal) = (20, new() { [Stat.PetTalentPP] = -5 }));
        game.LeaveAndReturn();
        game.Pass(1);
        Open("train");
        Press("save");
        // Still the old value, as the question hasn't been answered yet.
        Assert.Equal(520, Manager.GrowNum);
        game.Answer(ok: true);
        game.Pass(.4);
        Assert.Equal(515, Manager.GrowNum);
    }

    [Fact]
    public void Training_stops_at_the_caps()
    {
        // One talent is a single point short of the others' 50, so the training has just one point
        // left to give.
        Change(pet => pet.Trained = PetData.Talents.ToDictionary(talent => (Stat)talent, talent => talent == 3510 ? 49L : 50));
        Give($"{treat},30");
        Open("train");
        Press("wash20");
        Press("save");
        game.Pass(1);
        Press("wash");
        // The big training takes its full 20 treats for that last point, 30 − 20 = 10. The click
        // after it finds nothing to raise and takes none.
        Assert.Equal((750, 10, false), (Manager.GrowNum, Count(treat), HasRedPoint("train")));
    }

    [Fact]
    public void A_skill_at_its_last_step_stays_whoever_clicks_twice()
    {
        // An active skill whose row has no next level, so raising it would lead to no row at all.
        int last = PetSkillPrototype.All.Find(row => row.NextLevel == 0 && row.Skill.IsActive)!.PrototypeId;
        Change(pet => pet.Skills[1] = last);
        // Sent past the window, like a second click that left before the first was answered. The
        // result is read from the server's own copy.
        NetManager.Instance.Send(new CGPetSkillLevelUpMsg { Grid = 1 });
        game.Pass(1);
        Assert.Equal(last, game.Me.Kept<KeptPet>().Skills[1]);
    }

    [Fact]
    public void A_stage_opens_a_grid_in_which_a_skill_is_learnt_raised_and_replaced()
    {
        Give($"{soulStone},3|2004,5000|{page},3|{pounceBook},2|{venomBook},1");
        Open("advan");
        Press("refine");
        // The stones and coins are there, but the pet is untrained, so it stays at stage 1.
        Assert.Equal(1, Manager.StageLevel);
        // Together these make 60 points of training, which is enough for stage 2.
        Change(pet => pet.Trained[Stat.PetTalentPP] = pet.Trained[Stat.PetTalentIQ] = 30);
        Assert.True(HasRedPoint("advan"));
        Press("refine");
        // The step takes all 3 stones and all 5000 coins.
        Assert.Equal((2, 0, 0L), (Manager.StageLevel, Count(soulStone), Owned(EnumAttributeType.Coin)));

        Press("Grid_Toggle/att");
        Press("gdskill/2");
        Assert.True(TestGame.Reads("opens at rank 3"));
        Press("gdskill/1");
        Press("btn", Node.FindComponent<PetItemRow>());
        Assert.True(HasRedPoint("active/1"));
        Press("nofull/btn");
        // The second grid of the overview is grid 2 here. Raising pounce by one level takes the 3
        // pages.
        Assert.Equal((pounce + 1, 0), (Manager.GetSkillId(2), Count(page)));
        // One of the two pounce books is left, but grid 1 isn't offered it while grid 2 already
        // has pounce.
        Assert.Equal([venomBook], Manager.BooksFor(1).Select(book => book.PrototypeId));

        Press("active/2");
        Press("born");
        Assert.Equal(Manager.Pet.SkillAt(0).ColouredName, Window!.Says("up/name"));
        Press("active/1");
        Press("tgReplace");
        Press("btn", Node.FindComponent<PetItemRow>());
        Assert.Equal("Replace \"Pounce\" at level 2 with \"Venom fang\"?", game.Box);
        game.Answer(ok: true);
        game.Pass(.4);
        Assert.Equal(venom, Manager.GetSkillId(2));
        // The replaced skill must also lose its instance, or the client would still hold a skill
        // that the pet no longer knows.
        Assert.Null(Manager.GetSkillInstanceById(pounce + 1));
    }

    [Fact]
    public void A_skill_that_was_cast_cools_down_on_its_grid_in_the_overview()
    {
        Change(pet => pet.Skills[1] = pounce);
        Open();
        Assert.False(Window!.Shows("gdskill/0/cd"));
        // Starts the cooldown in the client alone, without a cast. Only the grid that holds pounce
        // may show it.
        Manager.StartSkillCD(pounce);
        game.Pass(.2);
        Assert.Equal((true, false), (Window!.Shows("gdskill/0/cd"), Window!.Shows("gdskill/1/cd")));
    }

    [Fact]
    public void What_he_feeds_to_a_book_stays_chosen_and_nothing_dearer_takes_its_place_when_it_runs_out()
    {
        // The book stays locked until the pet has this second form.
        Change(pet => pet.Forms = [pet.Form, 100003]);
        Give($"{ink},5|{bell},5");
        Open("auth");
        Feed("svItems/1", times: 2);
        // The second item in the list is the bell: two clicks take two, and the ink before it is
        // left alone.
        Assert.Equal((5, 3), (Count(ink), Count(bell)));
        Feed("svItems/0", times: 7);
        // Seven clicks meet only five inks. The two left over must not go on to the bells.
        Assert.Equal((0, 3), (Count(ink), Count(bell)));

        // Choosing a food also opens its tip, which has to be closed before the feeding button is
        // clicked.
        void Feed(string food, int times)
        {
            Press(food);
            Tip!.Close();
            game.Pass(.2);
            for (int click = 0; click < times; click++) Press("detail/btn");
        }
    }

    [Fact]
    public void Another_form_changes_model_and_born_skill_and_unlocks_its_book()
    {
        const int rabbit = 100003;
        CallOut();
        Give($"{bell},3|{ink},7");
        Open("auth");
        Assert.Equal("Forms needed: Jade rabbit", Window!.Says("detail/lock"));
        Press("Grid_Toggle/huanhua");
        var forms = Node.FindComponent<PetHuanhuaUI>()!;
        Press("Cells/1", forms);
        Press("detail/btn", forms);
        // This form asks for an egg that he doesn't have, while the red point tells that another
        // can be paid for.
        Assert.True(TestGame.Reads("Fox egg") && HasRedPoint("huanhua") && !HasRedPoint("auth"));
        Press("Cells/2", forms);
        Press("detail/btn", forms);
        Assert.Equal((rabbit, "Jade rabbit", 130103), (Manager.PetEntity!.EntitySid, Manager.Name, Manager.GetSkillId(0)));

        Press("Cells/0", forms);
        Press("detail/btn", forms);
        Assert.NotEqual(rabbit, Manager.PrototypeId);
        Press("Cells/2", forms);        // it is paid for
        Press("detail/btn", forms);

        // Read after the change of form, so that the difference below comes from the book alone.
        long health = Owned(EnumAttributeType.MaxHP);
        Assert.True(HasRedPoint("auth"));
        Press("Grid_Toggle/auth");
        game.DoubleClick(Window!, "btnOneKey");
        // The double click counts once: 7 − 5 leaves 2 inks, and one level of the book adds 150
        // health.
        Assert.Equal(("Level 1", 2, health + 150), (Window!.Says("bookLevel"), Count(ink), Owned(EnumAttributeType.MaxHP)));

        game.LeaveAndReturn();
        game.Until(() => Manager.PetEntity is not null);
        Assert.Equal((rabbit, 101), (Manager.PrototypeId, PetModule.Instance.GetPetBookDataByGroupId(1)!.TemplateID));
    }
}
