== er_tortoise
opens
chance 2%
when due; depth <= 4; stage ends 1 2 3 4 5; not hero 99

road: A tortoise in running shoes is crossing the road. She has been crossing it since spring.
moonhare_asleep: Do not mind me. I am asleep under this bush. It is in the fable.
tortoise: Slow and steady, they say. Nobody asks about my knees. Carry me to the finish, one map on.
* Pick her up. Begin each battle with {relic.passenger.step1} Chill and {relic.passenger.step2:0%} Guard as Block.
    > give relic passenger
    tortoise: Not so fast. It has to look like me.
    > next map er_tortoise_finish
* Shake the hare. There is a race on.
    moonhare_asleep: Hush. I lose every time, it makes her so happy. Still, here is carrot money.
    > give 15 coins
* Teach her to run. [hero 17]
    tortoise: You lift the feet? All of them? Oh, that is filthy.
    road (tortoise_gone): She is gone in a small, slow cloud of dust. She has left her coat.
    > give relic tortoise_shell
* Give her a lift on the wind. [class 101 104]
    road (tortoise_flying): She crosses the line at the height of a roof, with her eyes shut, shouting advice.
    > give 1 gems Rare

== er_tortoise_finish
forced 1

road (tortoise, moonhare_leaning): A ribbon is strung across the road. The hare is leaning on the post.
moonhare_leaning: I saw nothing. But I have to ask, for the fable. Did she walk?
* “Every step.”
    > take relic passenger
    tortoise: And let that be a lesson to children. Here, I have outgrown this one. Half the purse, as agreed.
    > give relic tortoise_shell
    > give 30 coins
* “I carried her.”
    > take relic passenger
    moonhare_leaning: Then the moral is: ask for help. I like that better. Have my lucky foot. No, only the luck.
    > give relic hares_luck
