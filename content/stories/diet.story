== er_diet
opens
chance 1.2%
when due; depth <= 3

road: Ammit, who eats the hearts of the wicked, is looking at a lettuce.
ammit_dieting: Everyone has been so good lately. I am wasting away. You would not have anything nasty on you?
* Offer her your Snag. [card 6001]
    ammit_dieting: Stringy, with a bitter finish. Pour this over it, and I shall do the rest. My treat.
    > give HolyWater, 25 coins
* Promise to fatten two curses for her.
    > cards 6002, 6005
    ammit_dieting: They are better when they have been resented. Keep room in your bag for the sauce.
    > later er_diet_dinner after 8
* Show her the Feather of Maat. [holds feather_of_maat]
    ammit_dieting: Put that away, it is like showing a menu to a dog. Here. Go and be light somewhere else.
    > give 1 gems Epic
* Recommend the lettuce.
    ammit_dieting: It has done nothing wrong. I can taste it.

== er_diet_dinner
forced 1

ammit: I have thought of nothing else. You have been cursing them daily, you dear thing. Is it dinner?
* Serve them.
    road: She ties on her napkin and hands you the sauce. Under the plate lies a pharaoh’s tip.
    > give 2 HolyWater, 2 gems Rare/Epic
* “I have grown attached to them.”
    ammit: That is how it starts. I shall see you at the scales, then. Wear this, it keeps them fresh.
    > give relic eye_of_horus
    > give 50 coins
