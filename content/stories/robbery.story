# Three monkeys want a third of the gold, or a really good joke.
== er_robbery
opens
chance 2.4%
when due; depth <= 4; gold >= 30

road: Something drops onto the path. Then something drops onto that, and something onto that.
monkey: We are one tall robber. Ask anyone.
monkey: That comes to {dialogue.robbery-lucky-money} Gold. Or one really good joke.
* Pay {dialogue.robbery-lucky-money} Gold.
    > rob 1/3
    monkey: A customer. Bottom, write that down. Nobody has ever just paid.
    hero: Do I get a receipt?
    monkey: You get a tip. The spider up the road has a leg too many. Count before you buy.
    > later er_robbery_dividend after 9
* Tell a joke.
    monkey: Go on. Middle has heard them all.
    * “Three monkeys walk into one pair of trousers.”
        road (monkeys_fallen): The top one frowns. The middle one frowns. The bottom one laughs, and the tower comes down.
        monkeys_fallen: Take your fee and go. We have to find out whose foot this is.
        > give 20 coins
    * “A hero, a god and a goat share an oar.”
        monkey: The goat steers. We wrote that one.
        monkey: Old jokes cost extra, and we throw in a review.
        > rob 1/3
        > cards 6005
    * “I only just found this money. It is still lucky.” [LuckyMoney = 1]
        monkey: Lucky money bites. Keep it. Here, take ours too, it has been looking at us.
        > give FortuneToken
* “Is that how you greet your king?” [hero 78]
    monkey: Great Sage. We were only keeping the road warm.
    road: They empty the sack. There is a smaller sack in it, and they empty that too.
    > give 30 coins, 5 GoldenFur
* Reach for your cards, and fight.
    > fight monster 800 then er_robbery_beaten
        monkey: Formation. No, the other formation.

== er_robbery_beaten

monkey: We resign. All three of him.
road (falling_fur): They leave in three directions. The fur that flew is still coming down.
> give 5 GoldenFur

== er_robbery_dividend
chance 30%

monkey: Halt. No, the good kind of halt.
monkey: We put your gold into bananas, and bananas went up. Which share is yours?
* Take the Coins.
    > give 45 coins
    monkey: A pleasure to have robbed you.
* Take the shiny thing that Bottom is chewing.
    > give 1 gems Epic
    road: It is a bead. It is warm. You decide not to think about that.
