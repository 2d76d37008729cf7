== er_other_goat
opens
chance 5.2%
when due; depth <= 0; map 23; enemy ahead 732; not hero 71

road: The chariot tracks in the yard go round and round. Thor stands in the middle, with one goat.
thor: There should be two. The other accepted a ride from a grey horse on the Whale Road. It dived.
thor: If Loki hears of this, there will be a poem.
* “I will have a word with the horse.”
    thor: Do not pat it, you will stick. The goat answers to Tooth-Grinder, or to nothing.
    > quest thor_goat: defeat 732 within 20 stages
        text Make the {name} give back Thor’s goat. Stages left: {left}
        done er_other_goat_goat
        failed er_other_goat_poem
* “What is my silence worth?” He looks stormy.
    thor: Forty Coins. And a small cloud of your own, which will follow you about.
    > give 40 coins
    > cards 6004
* “Loki has heard.” [hero 67]
    thor: No. No. Take the purse. Take the lunch. Nothing rhymes with goat anyway. Oh no.
    > give 30 coins, HealingSalve
* Put a little lightning into the sea. [class 302]
    road (thor_lying): Far out, a horse yelps. Something horned comes skipping over the waves and knocks Thor flat. He is delighted.
    > give 1 gems Epic

== er_other_goat_goat
forced 1

thor: There he is. Who is a good goat? Who has eaten a whole saddle? Name your reward, friend.
* A spark from the hammer.
    > end quest thor_goat
    thor: Keep it somewhere dry. Not a pocket you are fond of.
    > give relic thunder_splinter
* Supper.
    > end quest thor_goat
    thor: It is goat. Do not look like that, he is used to it. Keep the bones together.
    > give 2 HealingSalve, 40 coins

== er_other_goat_poem
forced 1

road (thor): A skald goes by, trying out a new poem. It has boat in it, and afloat. Thunder follows him.
