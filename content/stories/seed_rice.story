== er_seed_rice
opens
chance 1.8%
when due; depth <= 3; coins >= 30; not hero 100

road: Inari stands in a flooded field, sleeves tied back. The foxes are planting in very straight rows.
inari_planting: Anything grows here, if you can do without it for a while. What will you sow?
* Sow 30 Coins. [coins >= 30]
    > pay 30 coins
    inari_planting: Heads up, or they come out as buttons. Look for me on the next map.
    > next map er_seed_rice_coins
* Sow a bead. [gems >= 1]
    > take 1 gems
    inari_planting: A climber, I think. It will want a stick. Look for me on the next map.
    > next map er_seed_rice_beads
* Talk shop with the foxes. [class 102 402 403]
    road: They show you where the good seed is kept, and look hard the other way.
    > give relic 3 idunns_apples
* Sow your own sweat. Begin 2 battles with {relic.heavy_load.step1} {relic.heavy_load.step1:Snag|Snags}.
    > give relic 2 heavy_load
    inari_planting: The oldest seed there is. It comes up as lunch.
    > give 2 HealingSalve, 10 coins

== er_seed_rice_coins
chance 50%
forced 3

inari: A good year. It jingles when the wind blows. Reap it all, or leave some for the sparrows?
* Reap it all.
    > give 75 coins
* Leave the edges standing.
    inari: The sparrows will mention it to someone. They know everybody.
    > give 45 coins, FortuneToken

== er_seed_rice_beads
chance 50%
forced 3

inari: It went over the shrine and had to be spoken to. Three small ones, or the show bead?
* The three small ones.
    > give 3 gems Common/Rare
* The show bead.
    inari: Second place. The winner was a moon.
    > give 1 gems Legendary
