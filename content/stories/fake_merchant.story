# Anansi, with the wrong number of legs. What he sells turns to stone; whoever meets him again may get it back.
== er_encountering_fake_merchant
opens
chance 1.2%
when due; depth <= 4; coins >= 50; not hero 500

false_anansi: Greetings, it is I, Anansi, the well-known spider.
hero: You have nine legs, and one of them is a broom.
false_anansi: A spare. Rare cards, friend, the very rarest.
* Look at his cards.
    > false shop else er_fake_merchant_unsold
        false_anansi: No refunds, no questions, and do not get them wet.
        road (fleeing_fox): He leaves at a run. Your deck has begun to clink like a gravel path.
        > later er_fake_merchant_caught after 5
* “Nice try, cousin.” [hero 67]
    false_anansi: A colleague. Forgive me. Here is your share, and I was never here.
    > give 30 coins
* Walk past.
    > walk past
    false_anansi: Ten legs. Final offer.

== er_fake_merchant_unsold
if passed merchant >= 2
else er_fake_merchant_shrugs

false_anansi: Twice. You looked twice and bought nothing. I am a fox, all right? I have cubs to feed.
false_anansi: Here, the only real thing on the stall. Tell nobody.
> give 1 gems Epic

== er_fake_merchant_shrugs

false_anansi: A careful shopper. How I hate them. I mean, until next time.
> later er_fake_merchant_back after 6

== er_fake_merchant_back
chance 30%
when depth <= 4; coins >= 50

road (false_anansi): A barrel overtakes you, breathing hard, and sets up shop round the next bend.
> now er_encountering_fake_merchant

== er_fake_merchant_caught
chance 50%
forced 4

road: A merchant is stuffing a sleeve with straw. He sees you, and waves with it.
false_anansi: We have never met. That was some other Anansi.
* Shake him until the real cards fall out.
    > fight elite 802 no loot then er_fake_merchant_refund
        false_anansi: Mind the legs, they are hired.
* Sell him your silence.
    false_anansi: Water for the stones, and something for your memory.
    > give 2 HolyWater, 20 coins

== er_fake_merchant_refund

false_anansi: Your Coins. Your cards. The stones you may keep, as a gift.
> refund
