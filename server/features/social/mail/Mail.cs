using System.Globalization;

namespace Server;

/// <summary>
/// Delivers mail for all features, and hands out what it brings. A letter is kept for a while, but never ends with goods in it.
/// </summary>
public sealed class Mail : Feature
{
    /// <summary>Beyond that the oldest letter makes room, but none with goods that are still to be claimed.</summary>
    public const int Capacity = 50;

    /// <summary>The row of the mail that brings what a bag had no room for.</summary>
    public const int BagWasFull = 4;

    const int done = 1, allMail = 1, usualHours = 14 * 24;
    const int welcome = 1, provisions = 2, welcomeBack = 3, unfetched = 5;     // rows

    /// <summary>Goods in one letter of what wasn't fetched: a bag has to hold all that a letter brings.</summary>
    const int mostUnfetched = 12;

    /// <param name="Hours">How long it is kept once it holds nothing, where that isn't the usual two weeks.</param>
    [Table("Mail")]
    sealed record MailRow(Goods Accessory, int Hours);

    /// <summary>Mails a row of the mail table to a character, who may be away. It brings the row's goods, and these.</summary>
    /// <param name="words">For the gaps in the row's text; tokens like "_ITEM_11001" become names.</param>
    public void Send(Player to, int row, Goods? goods = null, params object[] words)
    {
        var template = Tables.Get<MailRow>(row);
        if (to.IsResident) return;
        var piece = new MailPiece
        {
            Id = Store.NextId(), Row = row, Sent = Clock.Now, Hours = template.Hours > 0 ? template.Hours : usualHours,
            Words = [.. words.Select(word => Convert.ToString(word, CultureInfo.InvariantCulture)!)],
            Attachments = [.. template.Accessory + (goods ?? Goods.None)],
        };
        var pieces = Current(to);
        pieces.Add(piece);
        var news = new GCMailNew { NewMail = piece.Summary() };
        if (pieces.Count > Capacity && pieces.SkipLast(1).FirstOrDefault(old => !old.HoldsGoods()) is { } gone)
        {
            news.DelMailUid = gone.Id;
            pieces.Remove(gone);
            Tell(to);       // clients forget a mail only with a new list
        }
        to.Send(news);
    }

    /// <summary>Hands goods over at once, or mails them when the bag has no room.</summary>
    public void GiveOrSend(Player to, Goods goods) => GiveOrSend(to, BagWasFull, goods);

    /// <summary>The same with a mail of its own.</summary>
    public void GiveOrSend(Player to, int row, Goods goods, params object[] words)
    {
        if (to.CanCarry(goods))
        {
            to.Trade(get: goods, source: GoodsSource.Award);
            return;
        }
        Send(to, row, goods, words);
        to.Tip(Texts.Mail_BagWasFull);
    }

    /// <summary>
    /// Whatever is about to reset a day, a run or a bond calls this first, with what was reached or paid for and not fetched.
    /// All of it comes in one letter until the player reads that.
    /// </summary>
    public void SendUnfetched(Player to, Goods goods)
    {
        if (to.IsResident || goods.Count == 0) return;
        var begun = Current(to).FindLast(piece => piece is { Row: unfetched, IsRead: false });
        Goods all = [.. begun?.Attachments ?? [], .. goods];
        if (begun is not null && all.Merged().Count <= mostUnfetched) begun.Attachments = [.. all.Merged()];
        else foreach (var part in goods.Merged().Chunk(mostUnfetched)) Send(to, unfetched, [.. part]);
    }

    [On]
    void Welcome(Player player, Created deed)
    {
        Send(player, provisions);
        Send(player, welcome, null, player.Name);
    }

    [On]
    void WelcomeBack(Player player, Seasoned deed) => Send(player, welcomeBack, null, deed.Level);

    [Tells(Arrival.Mail)]
    void Tell(Player player)
    {
        var list = new GCMailList();
        foreach (var piece in Current(player)) list.AddMailList(piece.Summary());
        player.Send(list);
    }

    [On]
    void List(Player player, CGGetMailListMsg wish) => Tell(player);

    [On]
    void View(Player player, CGViewMail wish)
    {
        if (Find(player, wish.MailUid) is not { } piece) return;
        piece.IsRead = true;
        player.Send(piece.InFull());
    }

    [On]
    void Claim(Player player, CGGetMailAccessory wish)
    {
        var chosen = Chosen(player, wish.Type, wish.MailUid);
        if (chosen is []) return;
        var waiting = chosen.FindAll(piece => piece.HoldsGoods());
        Require(waiting is not [], Texts.Mail_NothingToClaim);
        var result = new GCGetMailAccessoryResult { Type = wish.Type, Result = done };
        foreach (var piece in waiting)
        {
            var goods = Goods.Of(piece.Attachments);
            if (!player.CanCarry(goods)) continue;
            player.Trade(get: goods, source: GoodsSource.Email);
            piece.Empty(Clock.Now);
            player.Send(piece.InFull());        // with the day on which it ends now
            result.AddMailUid(piece.Id);
        }
        player.Send(result);
        if (waiting.Exists(piece => piece.HoldsGoods())) player.Tip(Texts.Mail_NoRoom);
    }

    [On]
    void Delete(Player player, CGDeleteMail wish)
    {
        var result = new GCDeleteMailResult { Type = wish.Type, Result = done };
        foreach (var piece in Chosen(player, wish.Type, wish.MailUid))
        {
            if (wish.Type == allMail && piece.HoldsGoods()) continue;
            player.Kept<Mailbox>().Pieces.Remove(piece);
            result.AddMailUid(piece.Id);
        }
        player.Send(result);
    }

    List<MailPiece> Chosen(Player player, int type, long id) =>
        type == allMail ? [.. Current(player)] : Find(player, id) is { } piece ? [piece] : [];

    /// <summary>A client that asks for a mail that is gone gets the list anew.</summary>
    MailPiece? Find(Player player, long id)
    {
        if (Current(player).Find(piece => piece.Id == id) is { } found) return found;
        player.Tip(Texts.Mail_Gone);
        Tell(player);
        return null;
    }

    List<MailPiece> Current(Player player)
    {
        var pieces = player.Kept<Mailbox>().Pieces;
        pieces.RemoveAll(piece => piece.HasExpired(Clock.Now));
        return pieces;
    }
}
