/** Karim (>) and Amina (<), from the first word to yesterday evening. See talks.ts for the notation. */
export const longTalk = `
@9 21:05
> Bonjour Amina. Votre phrase sur les pains ratés m’a donné confiance : j’ai brûlé du riz hier. Du riz.
< Bonjour Karim ! On peut se tutoyer, surtout entre gens qui brûlent du riz.
> Merci. Tu réparais un vélo aujourd’hui ?
< Un Peugeot de 1978, trouvé chez une voisine. Il a survécu à trois propriétaires et à moi.
> Et la couleur ?
< Officiellement « vert mousse ». En vrai : ancien vestiaire de piscine.
> J’achète.
< Tu ne tiendrais pas la côte de la Croix-Rousse.
> C’est probablement vrai, et c’est vexant.

@8 09:50
< Bonjour ! Je sors de garde. Deux naissances, dont une dans l’ascenseur.
> Dans l’ascenseur ??
< Entre le deuxième et le troisième. La petite s’appelle Élise, je n’y suis pour rien.
> J’ai relu trois fois. Tu vas dormir ?
< Oui. Bonne journée Karim.
> Bonne nuit à dix heures du matin, alors.
< [gif moon]

@6 12:20
> Question importante. Le couscous : avec ou sans raisins secs ?
< Chez ma mère, avec. Chez ma tante, sans. On ne les invite pas le même jour.
> Diplomate.
< Survivante. Et toi, en Tunisie ?
> Poisson, et personne ne discute.
< Je note. Tu cuisines vraiment pour dix ?
> J’ai appris avec ma grand-mère : elle ne connaissait pas les petites casseroles.
< Elle vit encore ?
> Oui, 91 ans, à Mahdia. Elle m’appelle pour me demander si j’ai mangé, quelle que soit l’heure.
< Je l’aime déjà.

@5 18:10
< Tu fais quoi exactement, au théâtre ? Je dis « ingénieur son » à mes collègues et elles imaginent des concerts.
> Ce soir : une porte qui grince au bon moment. Deux heures de réglage.
< Pour une porte ?
> La vraie porte du décor ne grince pas. C’est un violoncelle.
< C’est la plus belle chose que j’aie apprise cette semaine.
> [voice]
< Oh. On dirait vraiment une porte.
> Tu vois.
< [gif laugh]

@4 22:15
> Je ne t’ai pas demandé : qu’est-ce que tu cherches ici, toi ? Tu peux répondre plus tard.
< Je réponds maintenant. Quelqu’un avec qui les choses ordinaires soient bonnes. Les courses, les trains en retard.
< Et qui prie sans en faire une affiche.
> Merci d’être aussi claire.
< Et toi ?
> La même chose, en moins bien dit. Je veux me marier et je ne veux pas me dépêcher de mal choisir.
< C’est très bien dit.
> J’ai mis vingt minutes.
< Ça se voyait : « Karim écrit… », « Karim écrit… »

@3 13:30
> Bonjour Amina, bien dormi ?
< Pas du tout. J’ai fait un pain.
> Et ?
< Il tient debout. Tout seul. Je peux m’asseoir dessus.
> Photo exigée.
< Jamais de la vie.
> Je peux t’appeler un de ces soirs ? Si ça te va.
< Demain après vingt heures, je ne travaille pas.
> Parfait. Je préparerai des sujets.
< Surtout pas.

@2 20:46
> [call 42:15]
< Quarante-deux minutes. J’avais dit à ma sœur « je reviens dans cinq ».
> Tu lui diras que c’est la faute de la grand-mère de Mahdia.
< Elle veut maintenant la recette du poisson.
> Je demande demain. Ça prendra deux heures, elle ne mesure rien.
< [gif tea]

@1 21:10
< Recette reçue. « Du cumin, mais pas trop, tu verras. » C’est tout ?
> C’est déjà la version détaillée.
< Je tente dimanche. S’il y a de la fumée, je ne réponds plus.
> Je joue à Lyon le mois prochain, une semaine au théâtre des Célestins.
> Enfin : la porte joue, moi je l’accompagne.
< C’est à douze minutes de vélo de chez moi.
> Je sais. J’ai regardé.
< Avec ma sœur, au café d’en face, le samedi après-midi ?
> Avec ta sœur, avec plaisir. J’apporte le poisson ?
< Apporte le violoncelle.
> Ma grand-mère vient d’appeler. Elle demande si tu as mangé.
> Je dois lui répondre quelque chose avant minuit.
`
