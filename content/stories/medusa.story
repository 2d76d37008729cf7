# Medusa wants a mirror that lies.
== er_medusa_request
opens
chance 4%
when due; depth <= 3; stage not ends 7 8 9 0; item ahead i_flattering_glass; item near i_flattering_glass 0

road (waving_statues): The statues along this path are all of people saying hello. Medusa is at home.
medusa (hidden): Stop there. Look at your feet. They are nice feet, keep them that way.
medusa: Every mirror tells me the truth, and then it is a paving stone.
medusa: The beasts here line their nests with glass that flatters. Two pieces would do.
* Promise to look.
    > quest medusa_glass: collect 2 i_flattering_glass within 18 stages
        text Find {count} pieces of {name} for Medusa. {progress} Stages left: {left}
        done er_medusa_mirror
        failed er_medusa_waited
    medusa: The snakes say thank you. The one at the back says hurry.
* “You could borrow my shield.” [male]
    medusa: The last young man with a polished shield said that too.
    road: She only glances. Something in your deck gets heavier.
    > cards 6003
    > give 30 coins
* “I think you look well as you are.” [not hero 27 14]
    medusa: That is a lie.
    medusa: Say it again, slowly. I want to learn how it is done.
    > give HolyWater
* Walk on, backwards.
    road: Behind you, or rather before you, someone sighs in forty voices.

== er_medusa_mirror
forced 1

medusa: You found them. Hold them up. No, you look away.
road: There is a long silence. In the glass stands a girl with a bad hair day, and nothing worse.
medusa: Oh. There she is. Take my old one, it only ever tells people what they did.
> end quest medusa_glass
> take relic 2 i_flattering_glass
> give relic mirror_of_truth
> give spoils elite

== er_medusa_waited
chance 40%

medusa: I waited. A bird kept me company. It is a very good likeness.
* Give her the one piece that you found. [holds i_flattering_glass]
    > take relic i_flattering_glass
    medusa: One eye at a time, then. It is a pretty eye.
    > give 25 coins
* Admire the bird. It looks heavy.
    medusa: Keep it. It never flies off. It had just found something shiny, too.
    > cards 6003
    > give 1 gems Rare
* Apologise to your feet.
    medusa: They forgive you. So do thirty-nine of the snakes.
