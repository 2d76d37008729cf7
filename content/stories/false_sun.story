== er_false_sun
opens
chance 2.8%
when due; depth <= 1; enemy ahead 741

road: A troll is standing under a very small tree, trying to keep all of himself in its shade.
night_troll_shaded: One sunbeam and I am a landmark. Now some parrot says he is the sun, and never sets.
night_troll_shaded: A month I have stood here. Does he count? I dare not find out.
* “I will put him out.” Carry his lunch. Begin 2 battles with {relic.heavy_load.step1} {relic.heavy_load.step1:Snag|Snags}.
    > give relic 2 heavy_load
    night_troll_shaded: It is mostly gravel. Do not pick at it.
    > now er_false_sun_hunt
* “I know the sun. That is not him.” [hero 62 36 66]
    night_troll_shaded: You are sure? You do have that look. Would you mind standing farther off? Take this. Farther.
    > give 1 gems Epic
* “Better stay where you are.”
    night_troll_shaded: That is what I think. A bird has started building in my ear.
* Shake the tree, and fight what falls out.
    > fight monster 737 then er_false_sun_shaken

== er_false_sun_shaken

road (night_troll_fleeing): He runs for a cave with his coat over his head. His pockets were full of other people’s tolls.
> give 25 coins

== er_false_sun_hunt

> quest troll_macaw: defeat 741 within 32 stages
    text Put out {name}, so that the troll can have his night. Stages left: {left}
    done er_false_sun_night
    failed er_false_sun_stone

== er_false_sun_night
forced 1

night_troll: Dark. Lovely thick dark, with owls in it. Was he pretty, though? Is the real one like that?
* Tell him about the sunrise, all night long. Begin a battle with Dazzle. [not holds diamond_heart]
    > end quest troll_macaw
    > give relic 1 sleepless_night
    night_troll: Pink. Fancy. Now I need never look. Take my grandmother’s heart, she looked.
    > give relic diamond_heart
    > give 20 coins
* “It is overrated.” [not holds ebon_cloak]
    > end quest troll_macaw
    night_troll: I always thought so. Here is a piece of the good stuff, cut to your size.
    > give relic ebon_cloak
    > give 20 coins
* “I never look up.”
    > end quest troll_macaw
    night_troll: Very wise. Somebody paid the toll with this once. It does not glow, I have checked.
    > give 1 gems Epic, 20 coins

== er_false_sun_stone
forced 1

road (hopeful_boulder): You pass a new boulder with a hopeful expression. It is facing east.
