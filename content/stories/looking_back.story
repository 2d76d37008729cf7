== er_looking_back
opens
chance 2.2%
when due; stage ends 1 2 3 4; not hero 35

road: Orpheus is walking uphill with a stiff neck. Behind him there may be footsteps.
orpheus: Do not tell me. I always turn round just before the top. Walk with me, and keep me talking.
* Walk beside him. Begin 2 battles with Dazzle.
    > give relic 2 sleepless_night
    orpheus: Thank you. So. Weather. Do you have it, where you come from?
    > later er_looking_back_top after 3
* Lend him a mirror. [holds mirror_of_truth]
    orpheus: That is not turning round. That is not turning round at all. Oh, she has cut her hair.
    > now er_looking_back_daylight
* Ask for a song instead. 15 Coins. [coins >= 15]
    > pay 15 coins
    road: He turns to tune the lyre, and sighs. Then comes the loveliest song you ever heard.
    > give 2 HealingSalve
* Leave him to it.
    road (far_lyre): Some way on, you hear a small word behind you, and then a lyre.

== er_looking_back_top
chance 70%
when same map
forced 1

orpheus: Ten more steps. I cannot hear her. Is she there? You can look. Is she there?
road (orpheus, ahuizotl): You look. Something wet, with a hand on its tail, has crept between them, and she has stopped.
* “She is there. Keep walking.” Fight it.
    > fight monster 631 then er_looking_back_daylight
* Tell him the truth.
    road: He turns, of course, and drives it off himself. They have time for one whole look.
    orpheus: It is longer than we usually get. Take this. It is the rest between two notes.
    > cards 9

== er_looking_back_daylight

road (orpheus_turned): Daylight. A woman steps past you, takes him by both ears, and turns his head round herself.
orpheus_turned: I shall have to learn a cheerful song. Here, I am done with this string.
> give relic lowest_string
