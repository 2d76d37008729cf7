# Neith and Arachne repeat their old contest, with the hero's deck as cloth.
== er_old_contest
opens
god
chance 3%
when depth <= 2; coins >= 20

road: Neith, who strung the loom, and Arachne, who keeps it running, have each taken hold of your sleeve.
neith: Good cloth is what remains when nothing more can be taken out.
arachne: Good cloth has things in it. We need a deck to settle this on. Hold still.
* Let Neith take out. Her fee is 20 Coins. [coins >= 20]
    > pay 20 coins
    neith: Lay this on the card you make excuses for.
    > give DarkStar
    > later er_old_contest_arachne after 9
* Let Arachne put in, knots and all.
    arachne: A bit of gold, a bit of everything, and one snag so that they know it is handmade.
    > cards 23, 20, 6001
    > later er_old_contest_neith after 9
* Take your sleeves back.
    road: They do not notice. When you look round, they are settling it on a passing sheep.
* “I have mended a sky. You are both right.” [hero 171]
    neith: In five colours, as I recall. It was a little loud.
    arachne: It was the best thing up there. Have a thread, colleague.
    > cards 23
    > later er_old_contest_verdict after 9

== er_old_contest_arachne
chance 30%
forced 6

arachne: She has had her turn. Look at it, so bare. You could read through it.
arachne: Last time I won, you know. Whoever I wove against, I won. That is how I got the legs.
* Let her add a flourish, and a snag.
    > cards 19, 22, 6001
    arachne: There. Now it looks as if somebody lived in it.
    > later er_old_contest_verdict after 8
* Keep it plain.
    arachne: Loyal. How dull. One bead, then, where she will not look.
    > give 1 gems Common/Rare
    > later er_old_contest_verdict after 8

== er_old_contest_neith
chance 30%
when coins >= 20
forced 6

neith: So that is her work. Very busy. Also, and you will not repeat this, very good.
neith: I had one morning to string everything. She has had every night since. Shall I tidy?
* Let her tidy, for 20 Coins. [coins >= 20]
    > pay 20 coins
    neith: The snag, and one thing more. Choose it yourself. You know which.
    > give HolyWater, DarkStar
    > later er_old_contest_verdict after 8
* Keep the snag. It has grown on you.
    neith: I left one in the world, too. It is where the weather gets in. Take a comb, at least.
    > cards 15
    > later er_old_contest_verdict after 8

== er_old_contest_verdict
chance 40%
forced 4

neith: The cloth has been worn and rained on. It is time. The wearer shall judge.
arachne: No pressure. The last loser was turned into something.
* “Neith. It holds.”
    arachne: It does hold. Bother. Best of three thousand and one?
    > give relic first_warp
* “Arachne. It sings.”
    neith: It does. I strung it so that someone might. No hugging, child, you have too many arms.
    > give relic bright_weft
* “Neither. I am the one who tore it.” Prove it, and take 2 Snags.
    > fight elite 634 then er_old_contest_both
        arachne: Oh, I like this one. Weave it a double, and we shall see who wears it better.

== er_old_contest_both

neith: Warp is only string without weft.
arachne: And both are only a curtain, without some fool running about in it.
road (leaving_weavers): They leave arm in arm in arm, arguing about who said it first.
> give relic first_warp
> give relic bright_weft
> cards 2 x 6001
