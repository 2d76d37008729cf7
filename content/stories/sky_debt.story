# Anansi owes the sky one story for each level of his shop.
== er_sky_debt
opens
god
chance 3%
when depth <= 2; not hero 500

road: Anansi is hiding under a leaf. It is a small leaf, and one cloud has stopped right above it.
anansi_hiding: A trifle. The sky lets me keep shop for one story a floor, and I may have built upwards.
anansi_hiding: Lend me one of yours. You will hardly miss it. It comes back with interest.
* Lend him a memory. It leaves a hole.
    > cards 6004
    anansi_hiding: Your first day at sea. Lovely. You were never at sea? Not any more.
    > later er_sky_debt_lent after 9
* Help him make one up. He pays 35 Coins.
    anansi_hiding: A hero, a leopard, a python and a really honest spider. Sign here, as the witness.
    > give 35 coins
    > later er_sky_debt_forged after 9
* “I have a thousand. Take the spare one.” [hero 28 14]
    anansi_hiding: A spare. Eight knees, and I go down on all of them.
    > later er_sky_debt_lent after 9

== er_sky_debt_lent
chance 30%
forced 6

anansi: The sky adored it. It rained for a week. Sadly, it now wants to know what happens next.
* Give it a battle worth telling.
    > later er_sky_debt_paid after 8
    > fight elite 642 then er_sky_debt_applause
        anansi: This gentleman throws things at the sun. Stand where the light is good.
* Buy a used ending for 30 Coins. [coins >= 30]
    > pay 30 coins
    anansi: From my own shop, to pay my own debt, with your money. I may have to sit down.
    > later er_sky_debt_paid after 8
* “I want back what I lent you.”
    anansi: Of course. Rinse it with this first. I shall think of something. I am told I always do.
    > give HolyWater

== er_sky_debt_applause

road (clapping_thunder): Far up, very slowly, the thunder claps.
> give 1 gems Rare/Epic

== er_sky_debt_forged
chance 30%
forced 6

anansi: It believed the leopard. It believed the python. It has sent someone about the honest spider.
* Stand by your signature and fight.
    > later er_sky_debt_paid after 8
    > fight elite 614 then er_sky_debt_applause
* Pay the fine of 50 Coins. [coins >= 50]
    > pay 50 coins
    anansi: You paid for my lie. Nobody has ever. Excuse me, I have something in six of my eyes.
    > later er_sky_debt_paid after 8
* Point at the leaf.
    road (anansi_lifted): The cloud lifts him by one sleeve. Things rain from the other seven for quite some time.
    > give 25 coins, GemOre

== er_sky_debt_paid
chance 40%
forced 4

anansi: Paid in full. I told it the one about the traveller who helped a spider for no good reason.
anansi: It said that was the least likely of all, and the best. Now, your interest. Quickly, before I recover.
* The box that the stories came in.
    anansi: There are always a few left in the corners.
    > give HolyWater
    > give relic story_box
* One visit to his shop, with no prices.
    anansi: Toss this when you are ready. I shall be looking the other way, and weeping.
    > give HolyWater, WishingCoin
