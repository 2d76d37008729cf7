== er_price_of_wisdom
opens
chance 1.2%
when due; not hero 34

road: Odin, in a wide hat, is fishing in a well. Something at the bottom looks back at him.
odin_fishing: I left an eye down there, for wisdom. Chiefly I learned that I could have haggled.
odin_fishing: The bucket is going down anyway. What shall I put in for you?
* A little blood, for a new skill. Take 2 Bleeds.
    > cards 2 x 6002
    odin_fishing: Nine nights on a tree, it took me. You young people have it on tap.
    > give SkillTome
* Two beads, for a new shape. [gems >= 2]
    > take 2 gems
    odin_fishing: Drink it slowly, and think of an animal you respect.
    > give WaterOfMimisbrunnr
* Haggle. [hero 67 500 78 60]
    road: It takes an hour. The well ends up owing you money, and Odin takes notes.
    > give 30 coins, FateToken
* Ask what the eye sees down there.
    odin_fishing: The underside of a bucket, mostly. And the end of the world. And you, in a while, wanting this.
    > later er_price_of_wisdom_raven after 14 chance 70%

== er_price_of_wisdom_raven
chance 25%

road (raven): A raven brings you a small jar. It has forgotten the message. The other one is Memory.
> give HealingSalve
