/** Country, region, then its towns from the biggest: name, postcode ("-" where the country asks for none), position. */
const table = `
FR|Île-de-France|Paris,75001,48.857,2.352|Boulogne-Billancourt,92100,48.843,2.239|Saint-Denis,93200,48.936,2.357|Montreuil,93100,48.864,2.443|Argenteuil,95100,48.948,2.248|Créteil,94000,48.790,2.455|Versailles,78000,48.801,2.130|Évry,91000,48.624,2.430|Meaux,77100,48.960,2.878
FR|Auvergne-Rhône-Alpes|Lyon,69001,45.764,4.836|Saint-Étienne,42000,45.439,4.387|Grenoble,38000,45.188,5.724|Villeurbanne,69100,45.772,4.890|Clermont-Ferrand,63000,45.777,3.087|Annecy,74000,45.899,6.129|Valence,26000,44.933,4.892
FR|Provence-Alpes-Côte d'Azur|Marseille,13001,43.297,5.381|Nice,06000,43.710,7.262|Toulon,83000,43.125,5.930|Aix-en-Provence,13100,43.529,5.447|Avignon,84000,43.949,4.806
FR|Occitanie|Toulouse,31000,43.605,1.444|Montpellier,34000,43.611,3.877|Nîmes,30000,43.837,4.360|Perpignan,66000,42.689,2.895
FR|Hauts-de-France|Lille,59000,50.629,3.057|Amiens,80000,49.894,2.296|Roubaix,59100,50.692,3.174|Dunkerque,59140,51.034,2.377|Beauvais,60000,49.430,2.081
FR|Grand Est|Strasbourg,67000,48.573,7.752|Reims,51100,49.258,4.032|Metz,57000,49.119,6.176|Mulhouse,68100,47.750,7.336|Nancy,54000,48.692,6.184
FR|Nouvelle-Aquitaine|Bordeaux,33000,44.838,-0.579|Limoges,87000,45.833,1.261|Poitiers,86000,46.580,0.340|Pau,64000,43.295,-0.371
FR|Pays de la Loire|Nantes,44000,47.218,-1.554|Angers,49000,47.478,-0.563|Le Mans,72000,48.006,0.200
FR|Bretagne|Rennes,35000,48.117,-1.678|Brest,29200,48.390,-4.486|Vannes,56000,47.658,-2.760
FR|Normandie|Rouen,76000,49.443,1.100|Le Havre,76600,49.494,0.108|Caen,14000,49.183,-0.371
FR|Centre-Val de Loire|Tours,37000,47.394,0.685|Orléans,45000,47.903,1.909
FR|Bourgogne-Franche-Comté|Dijon,21000,47.322,5.041|Besançon,25000,47.238,6.024
BE|Bruxelles|Bruxelles,1000,50.850,4.352|Schaerbeek,1030,50.867,4.373|Molenbeek-Saint-Jean,1080,50.855,4.329
BE|Flandre|Anvers,2000,51.220,4.402|Gand,9000,51.054,3.717|Malines,2800,51.026,4.478
BE|Wallonie|Liège,4000,50.633,5.567|Charleroi,6000,50.411,4.444|Namur,5000,50.467,4.867|Mons,7000,50.454,3.952
CH|Genève|Genève,1201,46.204,6.143|Vernier,1214,46.217,6.085
CH|Vaud|Lausanne,1003,46.520,6.633|Yverdon-les-Bains,1400,46.779,6.641
CH|Zürich|Zürich,8001,47.377,8.541|Winterthur,8400,47.499,8.724
LU|Luxembourg|Luxembourg,1009,49.612,6.130|Esch-sur-Alzette,4001,49.496,5.981
DE|Berlin|Berlin,10115,52.520,13.405
DE|Nordrhein-Westfalen|Köln,50667,50.938,6.960|Düsseldorf,40213,51.227,6.773|Dortmund,44135,51.514,7.465|Essen,45127,51.456,7.012
DE|Bayern|München,80331,48.137,11.575|Nürnberg,90402,49.452,11.077
DE|Hessen|Frankfurt am Main,60311,50.110,8.682
DE|Hamburg|Hamburg,20095,53.551,9.994
GB|England|London,EC1A,51.507,-0.128|Birmingham,B1,52.486,-1.890|Manchester,M1,53.481,-2.243|Leeds,LS1,53.801,-1.549|Bradford,BD1,53.796,-1.759|Leicester,LE1,52.637,-1.140
GB|Scotland|Glasgow,G1,55.864,-4.252|Edinburgh,EH1,55.953,-3.188
GB|Wales|Cardiff,CF10,51.481,-3.179
ES|Cataluña|Barcelona,08001,41.385,2.173|Badalona,08911,41.450,2.247
ES|Madrid|Madrid,28001,40.417,-3.704|Getafe,28901,40.305,-3.733
ES|Andalucía|Sevilla,41001,37.389,-5.984|Málaga,29001,36.721,-4.421|Almería,04001,36.834,-2.464
ES|Comunidad Valenciana|Valencia,46001,39.470,-0.376|Alicante,03001,38.346,-0.491
IT|Lombardia|Milano,20121,45.464,9.190|Brescia,25121,45.541,10.212|Bergamo,24121,45.698,9.677
IT|Lazio|Roma,00118,41.903,12.496
IT|Piemonte|Torino,10121,45.070,7.687
IT|Emilia-Romagna|Bologna,40121,44.494,11.343|Modena,41121,44.647,10.925
NL|Noord-Holland|Amsterdam,1011,52.373,4.892|Haarlem,2011,52.381,4.637
NL|Zuid-Holland|Rotterdam,3011,51.924,4.478|Den Haag,2511,52.078,4.288
NL|Utrecht|Utrecht,3511,52.091,5.122
SE|Stockholm|Stockholm,11120,59.329,18.069|Södertälje,15130,59.195,17.626
SE|Skåne|Malmö,21119,55.605,13.004
SE|Västra Götaland|Göteborg,41103,57.709,11.975
DK|Hovedstaden|København,1050,55.676,12.568
DK|Midtjylland|Aarhus,8000,56.163,10.204
FI|Uusimaa|Helsinki,00100,60.170,24.938|Espoo,02100,60.206,24.656
GR|Attiki|Athina,10431,37.984,23.728|Pireas,18531,37.943,23.647
GR|Kentriki Makedonia|Thessaloniki,54622,40.640,22.944
BG|Sofia|Sofia,1000,42.698,23.322
BG|Plovdiv|Plovdiv,4000,42.135,24.745
AT|Wien|Wien,1010,48.208,16.373
PT|Lisboa|Lisboa,1100,38.722,-9.139
IE|Leinster|Dublin,D01,53.349,-6.260
NO|Oslo|Oslo,0150,59.914,10.752
PL|Mazowieckie|Warszawa,00-001,52.230,21.011
RO|București|București,010011,44.427,26.103
TR|İstanbul|İstanbul,34000,41.008,28.978
TR|Ankara|Ankara,06000,39.934,32.860
TR|İzmir|İzmir,35000,38.424,27.143
MA|Casablanca-Settat|Casablanca,-,33.573,-7.590|Mohammedia,-,33.686,-7.383|El Jadida,-,33.233,-8.500
MA|Rabat-Salé-Kénitra|Rabat,-,34.021,-6.841|Salé,-,34.053,-6.798|Kénitra,-,34.261,-6.580
MA|Marrakech-Safi|Marrakech,-,31.630,-7.981|Essaouira,-,31.509,-9.760|Safi,-,32.300,-9.237
MA|Fès-Meknès|Fès,-,34.033,-5.000|Meknès,-,33.895,-5.555
MA|Tanger-Tétouan-Al Hoceïma|Tanger,-,35.760,-5.834|Tétouan,-,35.578,-5.368
MA|Souss-Massa|Agadir,-,30.428,-9.598
MA|Oriental|Oujda,-,34.681,-1.908|Nador,-,35.168,-2.934
DZ|Alger|Alger,-,36.754,3.059|Bab Ezzouar,-,36.726,3.183
DZ|Oran|Oran,-,35.698,-0.633
DZ|Constantine|Constantine,-,36.365,6.615
DZ|Annaba|Annaba,-,36.900,7.767
DZ|Tizi Ouzou|Tizi Ouzou,-,36.712,4.046
DZ|Béjaïa|Béjaïa,-,36.756,5.084
DZ|Sétif|Sétif,-,36.191,5.414
DZ|Tlemcen|Tlemcen,-,34.878,-1.315
TN|Tunis|Tunis,-,36.806,10.181|La Marsa,-,36.878,10.325
TN|Sousse|Sousse,-,35.825,10.637
TN|Sfax|Sfax,-,34.741,10.760
TN|Nabeul|Nabeul,-,36.451,10.736|Hammamet,-,36.400,10.617
TN|Bizerte|Bizerte,-,37.274,9.874
CA|Québec|Montréal,H2X,45.502,-73.567|Laval,H7N,45.558,-73.721|Québec,G1R,46.814,-71.208|Gatineau,J8X,45.429,-75.713
CA|Ontario|Toronto,M5H,43.653,-79.383|Ottawa,K1P,45.421,-75.697
US|New York|New York,10001,40.713,-74.006|Buffalo,14201,42.886,-78.878
US|Michigan|Dearborn,48120,42.322,-83.176|Detroit,48201,42.331,-83.046
SN|Dakar|Dakar,-,14.693,-17.447|Pikine,-,14.755,-17.391
SN|Thiès|Thiès,-,14.791,-16.926
CI|Abidjan|Abidjan,-,5.360,-4.008
ML|Bamako|Bamako,-,12.639,-8.003
GN|Conakry|Conakry,-,9.641,-13.578
CM|Centre|Yaoundé,-,3.848,11.502
CM|Littoral|Douala,-,4.051,9.768
KM|Grande Comore|Moroni,-,-11.702,43.255
MR|Nouakchott|Nouakchott,-,18.074,-15.958
LY|Tripoli|Tripoli,-,32.887,13.191
EG|Le Caire|Le Caire,-,30.044,31.236
EG|Alexandrie|Alexandrie,-,31.200,29.919
LB|Beyrouth|Beyrouth,-,33.894,35.502
SY|Damas|Damas,-,33.513,36.276
JO|Amman|Amman,-,31.956,35.946
PS|Ramallah|Ramallah,-,31.903,35.203
IQ|Bagdad|Bagdad,-,33.315,44.366
SA|Riyad|Riyad,-,24.714,46.675
SA|La Mecque|Djeddah,-,21.486,39.193
AE|Dubaï|Dubaï,-,25.205,55.271
AE|Abou Dabi|Abou Dabi,-,24.454,54.377
QA|Doha|Doha,-,25.286,51.534
KW|Koweït|Koweït,-,29.376,47.977
YE|Sanaa|Sanaa,-,15.369,44.191
SO|Banaadir|Mogadiscio,-,2.047,45.318
PK|Punjab|Lahore,-,31.549,74.344
PK|Sindh|Karachi,-,24.861,67.010
IN|Delhi|Delhi,110001,28.614,77.209
BD|Dhaka|Dhaka,-,23.811,90.412
AF|Kaboul|Kaboul,-,34.555,69.208
IR|Téhéran|Téhéran,-,35.689,51.389
ID|Jakarta|Jakarta,-,-6.208,106.846
MY|Kuala Lumpur|Kuala Lumpur,50000,3.139,101.687
AL|Tirana|Tirana,-,41.328,19.819
BA|Sarajevo|Sarajevo,-,43.856,18.413
`

/**
 * One town with its country and region written out, so that a reader needs nothing else from the
 * table. Towns of the same line repeat the same `country` and `region`.
 */
export interface Town {
  /**
   * 1001 plus the town's place in the whole table. The first line has nine towns, so Paris is
   * 1001, Meaux 1009 and Lyon, which opens the second line, 1010. A town inserted in the middle
   * moves the ids of those after it; one added at the very end moves none.
   */
  id: number
  country: string
  /**
   * Spelled as in the table. It can equal the name of a town in it, as with Madrid or Berlin, so a
   * name alone does not tell which of the two is meant.
   */
  region: string
  name: string
  /**
   * Text and not a number, since some begin with a zero ("06000" for Nice) and others have letters
   * ("EC1A" for London). The table's "-" is kept as it stands, so code that shows or compares
   * postcodes meets it for towns such as Rabat.
   */
  postcode: string
  /**
   * Decimal degrees, negative south of the equator: Moroni has -11.702.
   */
  latitude: number
  /**
   * Decimal degrees, negative west of Greenwich: Brest has -4.486, Strasbourg 7.752.
   */
  longitude: number
}

/**
 * Built once, when the module loads, and shared by those who import it. `flatMap` joins the towns
 * of the separate lines into one list before the last step numbers them, so `index` there counts
 * towns and not lines. Keep that order: numbering inside a line would start again with each region
 * and give the same id twice.
 */
export const towns: Town[] = table
  .trim()
  .split('\n')
  .flatMap(line => {
    // The first two pieces are the country and the region, and what is left is one piece per town.
    // The line for Luxembourg gives "LU", "Luxembourg" and two entries. A "|" inside a name would
    // therefore be read as the start of another town. Spaces beside a separator are not removed
    // and would end up in the names.
    const [country = '', region = '', ...entries] = line.split('|')
    // A line without towns gives an empty list, which `flatMap` drops, so a blank line in the
    // table adds nothing.
    return entries.map(entry => {
      // The position of a field decides its meaning, so a comma inside a town's name would push
      // the rest one place along. A missing name or postcode becomes empty text, while a missing
      // coordinate stays undefined until the conversion below.
      const [name = '', postcode = '', latitude, longitude] = entry.split(',')
      // "Nice,06000,43.710,7.262" becomes postcode "06000", latitude 43.71 and longitude 7.262.
      // `Number` does not throw on a bad coordinate: a missing or unreadable one turns into NaN,
      // and an empty one between two commas into 0, so a slip in the table shows up later, in
      // distances or on a map, and not while loading.
      return {country, region, name, postcode, latitude: Number(latitude), longitude: Number(longitude)}
    })
  })
  .map((town, index) => ({id: 1001 + index, ...town}))
