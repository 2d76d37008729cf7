== er_kettle
opens
chance 1.2%
when due; depth <= 3

road: A kettle is sitting by the road. It has a tail, and is trying not to.
tanuki: I am an ordinary kettle. Please do not put me on the fire. Ordinary kettles hate that.
tanuki: What I really want is the stage. I walk the tightrope. I only lack a rope.
* Back the show with 30 Coins. [coins >= 30]
    > pay 30 coins
    tanuki: You will not regret it. Or you will, but with music.
    > later er_kettle_show after 10
* Lend him your clew for a rope. [holds ariadnes_clew]
    tanuki: I shall only need the middle. You can keep both ends.
    > later er_kettle_show after 10
* Fight him, and make tea.
    > fight monster 738 then er_kettle_tea
        tanuki: Hot. Hot. Ordinary kettles also bite.
* Compliment the ordinary kettle and go.
    tanuki: It worked. It has never worked. Have a leaf. It is money until Thursday.
    > give 10 coins

== er_kettle_tea

road (tanuki): The tea is excellent, with a note of fur.
> give HealingSalve

== er_kettle_show
chance 30%
forced 6
if stage not ends 3 6 9
else er_kettle_flop

tanuki: Sold out. I danced, I boiled, I took three bows and poured for the front row. Your share, partner.
* Take it in Coins.
    tanuki: Real ones. I checked them for stalks.
    > give 80 coins
* Take it in tea, for life.
    tanuki: One cup before every fight. Do not ask where I keep the water.
    > give relic bottomless_cup

== er_kettle_flop

tanuki: It rained. I filled up, the rope sagged, a monk tried to buy me. Only the props are left.
* Take the props.
    > cards 20
    > give 10 coins
* “Try again. I still believe in you.” [depth <= 4]
    tanuki: You do? Then so must I. How tiring.
    > later er_kettle_triumph after 5

== er_kettle_triumph
chance 40%
forced 2

tanuki: The emperor came. He asked for a second cup. All this is yours, and the cup too.
> give 50 coins
> give relic bottomless_cup
