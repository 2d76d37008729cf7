== er_lost_sheep
opens
chance 3%
when due; depth <= 1; stage not ends 7 8 9 0; campaign 1 done; item ahead stray_sheep

road (polyphemus, sheep): Polyphemus is counting his sheep by touch. He gets to the end too soon, and starts again.
polyphemus: It is Somebody. You gave me my ending. But I still shout in my sleep, and sheep are sensitive.
polyphemus: Two ran down to the shore. Things there are keeping them as pillows.
* “I will fetch them.” Carry his crook. Begin 2 battles with {relic.heavy_load.step1} {relic.heavy_load.step1:Snag|Snags}.
    > give relic 2 heavy_load
    polyphemus: Look underneath before you bring them. There is sometimes a Greek.
    > now er_lost_sheep_search
* Whistle, as a herdsman does. [hero 18 22 35]
    road (polyphemus, sheep): Two sheep come over the hill, then nine goats, a heron and a puzzled crab.
    polyphemus: All there, and then some. Have a cloak. It was Doris.
    > cards 12
* Wish him luck, very quietly.
    polyphemus: Thank you. Eleven. Or had I done you already?
* Take a cheese while he is counting.
    polyphemus: Who is that? Nobody? Father, it is Nobody again. Do the thing with the luck.
    > give 2 HealingSalve, 20 coins
    > cards 6005

== er_lost_sheep_search

> quest polyphemus_sheep: collect 2 stray_sheep within 20 stages
    text Bring {count} Stray Sheep back to Polyphemus. {progress} Stages left: {left}
    done er_lost_sheep_home
    failed er_lost_sheep_gone

== er_lost_sheep_home
forced 1

polyphemus: That is Doris. That is Other Doris. You have carried them the right way up.
polyphemus: I once gave a guest the gift of being eaten last. I have been working on something better.
* The fleece that a man can hide under.
    > end quest polyphemus_sheep
    > take relic 2 stray_sheep
    polyphemus: I know it works.
    > give relic nobodys_fleece
* A boulder, hardly thrown, and a cheese.
    > end quest polyphemus_sheep
    > take relic 2 stray_sheep
    polyphemus: Aim where the voice comes from.
    > cards 8
    > give 2 HealingSalve, 20 coins

== er_lost_sheep_gone
forced 1

polyphemus: They came home by themselves, smelling of fish. I shall tell them that you looked.
> take relic 2 stray_sheep
