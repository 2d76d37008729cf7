== er_understudy
opens
chance 1.4%
when due; depth <= 3; best stage >= 30

road: The Straw Man from the practice yard is waiting at the roadside, with a bundle on a spoon.
straw_man_leaving: Everybody’s first battle, that is me. Then they go off and have second ones. What are those like?
* Let him go in front. 20 Coins for straw. [coins >= 20]
    > pay 20 coins
    straw_man_leaving: Being hit is my whole craft. Watch the follow-through.
    > give relic 4 understudy
    > later er_understudy_bow after 10
* Give him a real lesson, all night. Begin 2 battles with Dazzle.
    > give relic 2 sleepless_night
    straw_man_leaving: You can step out of the way? And nobody minds?
    > later er_understudy_hero after 11
* “You were my first, too. I was terrified.” [hero 17 18 19]
    straw_man_leaving: Of me? Truly? I must go and sit down somewhere away from candles.
    > give relic 4 understudy
* Send him home. The beginners need him.
    straw_man_leaving: They do, do they not. Somebody has to be possible.

== er_understudy_bow
chance 30%
forced 6

straw_man: I have been clawed, gored and partly nested in. Everything I hoped for. I found this in my chest.
* Keep it.
    straw_man: I thought it might be a heart. But it would only have got hit.
    > give 1 gems Epic
* Put it back, and sew him up.
    straw_man: It ticks. Well. One more tour, then, for the audience.
    > give relic 5 understudy

== er_understudy_hero
chance 30%
forced 6

straw_man: I won. It was a crow, and it may have been leaving anyway. Have my first loot.
> give SkillTome
