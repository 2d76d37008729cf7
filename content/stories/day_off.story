== er_day_off
opens
chance 1.8%
when due; depth <= 2; enemy ahead 742

road: A small blue ushabti is hoeing the road. Whenever anyone anywhere is called, he flinches.
ushabti: Here I am. Sorry. We are 365, one for each day, but a ghul has carried off Wednesday.
ushabti: I have been Tuesday for eleven years.
* Carry his hoe, and go after the ghul. Begin 2 battles with {relic.heavy_load.step1} {relic.heavy_load.step1:Snag|Snags}.
    > give relic 2 heavy_load
    ushabti: It lives in the Sands. It may look like someone you trust, but with hooves.
    > quest ushabti_ghul: defeat 742 within 40 stages
        text Defeat the {name}, so that the ushabti gets a day off. Stages left: {left}
        done er_day_off_granted
        failed er_day_off_refused
* Call him to carry your things. 20 Coins. [coins >= 20]
    > pay 20 coins
    ushabti: Here I am. Wages? What do I do with them? I shall keep them in my hollow.
    > give relic 3 helping_hand
* Dismiss him. You have the authority. [hero 19 27 62 14]
    ushabti: Here I am not. Oh, how peculiar. Have my grave goods, I am going to look at a duck.
    > give 2 gems Common/Rare
* Tiptoe past without calling anyone.
    ushabti: That was thoughtful. Here I am, though.

== er_day_off_granted
forced 1

ushabti: Wednesday came. I wept glaze. Now I have a whole day, and no idea what it is for.
* “Come along with me.”
    > end quest ushabti_ghul
    ushabti: Work, but because I like you. What a strange holiday. Here I am.
    > give relic 8 helping_hand
* “Lie in the grass. Answer nobody.”
    > end quest ushabti_ghul
    road (paying_grass): Far off, a dead king wants some sand moved. The grass says nothing, and hands you its back pay.
    > give 50 coins, 1 gems Rare

== er_day_off_refused
forced 1

ushabti: Still Tuesday. Never mind. It is a good day, once you know it.
