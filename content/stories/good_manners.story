== er_good_manners
opens
chance 1.2%
when due; depth <= 3

road: A kappa blocks the ford. All his strength is in the dish of water on his head.
kappa: I know the trick. You bow, I bow back, I spill. But I have been practising rudeness. Try me.
* Bow.
    road (kappa_lying): He holds out for eleven seconds. Then he folds like a letter, and lies in the road, drying.
    kappa_lying: Mother brought me up too well. Go on, take the purse. Everybody does.
    * Take the purse.
        > give 35 coins
        > later er_good_manners_grudge after 10
    * Fill his dish again. Begin a battle with {relic.i_corrupted_fountain_cursed.step1} Chill.
        > give relic 1 i_corrupted_fountain_cursed
        kappa (kappa): Now I am obliged to you. This is much worse.
        > later er_good_manners_thanks after 10
* Wrestle him fairly.
    > fight monster 636 then er_good_manners_bout
* Top up his dish from your own spring. [class 401 301]
    kappa: Oh, that is soft water. I shall have to do something dreadful, like thank you.
    > later er_good_manners_thanks after 10

== er_good_manners_bout

kappa: Beaten with a full dish. It is an honour. Oh no.
road (kappa_bowing): He bows.
> give 1 gems Common/Rare

== er_good_manners_grudge
chance 30%
when coins >= 35

kappa: Remember me? I have had a lid made.
* Give back the 35 Coins. [coins >= 35]
    > pay 35 coins
    kappa: But I had a speech. Oh, take a cucumber.
    > give HealingSalve
* Admire the lid, then fight.
    > fight elite 636

== er_good_manners_thanks
chance 30%
forced 6

road: A fish has been left on your pillow every morning. Today the kappa is still holding it.
kappa_giving: I cannot keep this up. Let me teach you bonesetting, as my people do, and we are even.
> give relic bonesetters_splint
