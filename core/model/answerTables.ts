/**
 * The answers that members can give about themselves, and wish for in a partner. `id` is the value that the service
 * stores, `name` the key of the label. A number inside a key may differ from the id.
 */
export interface AnswerRow {
  /**
   * An id can repeat within one table; the rows that share it are told apart by `gender`,
   * `myself`, `shall` or `isYou`. In `CHILD`, id 0 appears four times. Since ids are stored
   * values, an existing one must keep its meaning. The position of a row sets its place in the
   * lists and, in a lookup without a sex or side, decides which row wins.
   */
  readonly id: number
  /**
   * Several rows may share a key. A test looks up the keys of the exported tables in the app's
   * texts, so a key changed here has to change there too.
   */
  readonly name: string
  /**
   * Passed on to the answer only if the row has one.
   */
  readonly icon?: string
  /** The sex that the label is written for: 1 a man, 2 a woman. */
  readonly gender?: 1 | 2
  /** True: the answer is about the member; false: it is a wish for a partner. */
  readonly myself?: boolean
  /** Only for children. True: about wanting children; false: about having some. */
  readonly shall?: boolean
  /** Only as a wish for a partner. */
  readonly isYou?: boolean
  /** False: old profiles may still have the answer, but it can't be chosen any more. */
  readonly offered?: false
}

/** The member keeps the answer private. */
export const VALUE_KEEP_ON_MYSELF = 99
/** Any answer suits the member. */
export const VALUE_NO_MATTER = 88

/**
 * Has no sex or side. Lookups compare with `===`, so a request for `myself: true` doesn't match
 * this row as it stands. Tables that are asked by side therefore spread it and add the side, while
 * tables without sides use it directly.
 */
const PRIVATE = {id: VALUE_KEEP_ON_MYSELF, name: 'keep_it_for_myself'} as const
/**
 * The lists built from `CHILD` and `AIM` drop this row by its id, 88; their lookups don't test
 * `isYou`.
 */
const ANY = {id: VALUE_NO_MATTER, name: 'no_matter', isYou: true} as const

/** The man's row, then the woman's. */
const forBoth = (id: number, man: string, woman = man, more: Partial<AnswerRow> = {}): AnswerRow[] => [
  {id, name: man, gender: 1, ...more},
  {id, name: woman, gender: 2, ...more},
]

/**
 * Builds both keys from one stem: `entityPair(1, 'marital_1', '💗')` gives `marital_1_entity_man`
 * and `marital_1_entity_woman`, both with id 1 and the heart. Without an icon the rows get no
 * `icon` field.
 */
const entityPair = (id: number, key: string, icon?: string) =>
  forBoth(id, `${key}_entity_man`, `${key}_entity_woman`, icon ? {icon} : {})

/**
 * These ids have to equal the numbers used in `AnswerRow.gender`, because the number in a row is
 * looked up here to get the answer for its sex.
 */
export const GENDER: AnswerRow[] = [
  {id: 1, name: 'gender_1_pid'},
  {id: 2, name: 'gender_2_pid'},
]

/**
 * Take the label from the row and don't build it from the id: id 7 has the key `body_2_entity_man`
 * for a man and `athletic` for a woman. Id 8 has the same key for both sexes. Ids 2 to 6 have no
 * row, so a lookup of them finds nothing.
 */
export const BODY: AnswerRow[] = [
  ...forBoth(1, 'body_1_pid'),
  ...forBoth(7, 'body_2_entity_man', 'athletic'),
  ...forBoth(8, 'body_3_entity_woman'),
  ...forBoth(9, 'corpulent', 'round'),
  ...forBoth(99, 'keep_it_for_myself'),
]

const BABY = '👶'
const MOTHER_AND_SON = '👩\u200D👦'
/**
 * Used for children here and again in `RESIDENCE`, so a change shows in both questions.
 */
const MOTHER_AND_CHILDREN = '👩\u200D👧\u200D👦'

/**
 * The answers about having children, still without a side. `CHILD` copies them once for the member
 * and once for the partner, with the same ids and labels. Id 3 isn't used here, though it is among
 * the answers about wanting children.
 */
const CHILDREN = [
  {id: 0, name: 'children_no', shall: false, icon: BABY},
  {id: 1, name: 'description_additional_23_profile_details', shall: false, icon: MOTHER_AND_SON},
  {id: 2, name: 'description_additional_24_profile_details', shall: false, icon: MOTHER_AND_CHILDREN},
  {id: 4, name: 'description_additional_25_profile_details', shall: false, icon: BABY},
]

/**
 * Four groups, one for each pair of `shall` and `myself`. An id means something only together with
 * both: 0 is `children_no` with `shall` false, but `you_shall_child_0_pid` for a wish with `shall`
 * true. The groups differ in their special rows. The private answer exists only for the member, 88
 * only for the partner's existing children, and 5 only on the partner's side.
 */
export const CHILD: AnswerRow[] = [
  ...CHILDREN.map(row => ({...row, myself: true})),
  {...PRIVATE, shall: false, myself: true},
  {id: 0, name: 'me_shall_child_0_pid', shall: true, myself: true},
  {id: 1, name: 'me_shall_child_1_pid', shall: true, myself: true},
  {id: 2, name: 'me_shall_child_2_pid', shall: true, myself: true},
  {id: 3, name: 'me_shall_child_3_pid', shall: true, myself: true},
  {...PRIVATE, shall: true, myself: true},
  ...CHILDREN.map(row => ({...row, myself: false})),
  {id: 5, name: 'you_has_child_5_pid', shall: false, myself: false},
  {...ANY, shall: false, myself: false},
  {id: 0, name: 'you_shall_child_0_pid', shall: true, myself: false},
  {id: 1, name: 'you_shall_child_1_pid', shall: true, myself: false},
  {id: 2, name: 'you_shall_child_2_pid', shall: true, myself: false},
  {id: 5, name: 'you_shall_child_5_pid', shall: true, myself: false},
]

/**
 * The order is that of the list shown, not that of the ids. The sports get `myself: true` in one
 * go, while ids 1 and 2 are the two wishes. The last row has no side, so a lookup or list by side
 * can't find it; only the list without a side returns it. Here 99 means no sports and not the
 * private answer.
 */
export const SPORT_ACTIVITY: AnswerRow[] = [
  ...[
    {id: 12, name: 'sport_activity_12_pid', icon: '⚽'},
    {id: 4, name: 'sport_activity_4_pid', icon: '🏀'},
    {id: 27, name: 'sport_activity_27_pid', icon: '🏐'},
    {id: 24, name: 'sport_activity_24_pid', icon: '🎾'},
    {id: 31, name: 'handball', icon: '🤾'},
    {id: 16, name: 'sport_activity_16_pid', icon: '🏊'},
    {id: 18, name: 'sport_activity_18_pid', icon: '🏉'},
    {id: 6, name: 'sport_activity_6_pid', icon: '🥊'},
    {id: 32, name: 'judo', icon: '🥋'},
    {id: 33, name: 'taekwondo', icon: '🥋'},
    {id: 11, name: 'sport_activity_11_pid', icon: '🧗\u200D'},
    {id: 13, name: 'sport_activity_13_pid', icon: '⛳'},
    {id: 29, name: 'sport_activity_29_pid', icon: '🧘'},
    {id: 34, name: 'hiking', icon: '🗻'},
    {id: 35, name: 'dance', icon: '💃'},
    {id: 8, name: 'running', icon: '🏃🏽\u200D'},
    {id: 30, name: 'sport_activity_30_pid', icon: '🏋\uFE0F'},
    {id: 36, name: 'table_tennis', icon: '🏓'},
    {id: 37, name: 'chess', icon: '♟\uFE0F'},
    {id: 38, name: 'karate', icon: '🥋'},
    {id: 39, name: 'pilates', icon: '🎽'},
    {id: 10, name: 'sport_activity_10_pid', icon: '🏇'},
    {id: 40, name: 'sailboard', icon: '⛵'},
    {id: 19, name: 'sport_activity_19_pid', icon: '🎿'},
    {id: 25, name: 'sport_activity_25_pid', icon: '🚴'},
    {id: 41, name: 'kayak', icon: '🚣'},
  ].map(sport => ({...sport, myself: true})),
  {id: 1, name: 'it_is_important', myself: false},
  {id: 2, name: 'it_doesnt_matter_to_me', myself: false},
  {id: 99, name: 'no_sports'},
]

/**
 * There is no id 2, so a stored 2 has no label. Id 0 can be looked up, but the lists of choices
 * leave it out. Whether 88 or 99 is offered is decided by the ids that those lists exclude and not
 * by `isYou`, so a new special row needs an exclusion there as well.
 */
export const MARITAL: AnswerRow[] = [
  ...entityPair(0, 'marital_0'),
  ...entityPair(1, 'marital_1', '💗'),
  ...entityPair(3, 'marital_3', '💔'),
  ...entityPair(4, 'marital_4', '💔'),
  ...entityPair(5, 'marital_5', '🖤'),
  ...forBoth(88, 'no_matter', 'no_matter', {isYou: true}),
  ...forBoth(99, 'keep_it_for_myself'),
]

/**
 * Unlike in `MARITAL`, id 0 is a real choice here. An empty text also becomes 0 when it is
 * converted to a number, so code that reads a possibly missing answer must tell the two apart
 * first.
 */
export const RELIGIOUS: AnswerRow[] = [
  ...entityPair(0, 'religious_no', '🤲'),
  ...entityPair(1, 'religious_yes', '🤲'),
  ...forBoth(88, 'no_matter', 'no_matter', {isYou: true}),
  ...forBoth(99, 'keep_it_for_myself'),
]

/**
 * From id 3 on, the number in the key runs two ahead: id 3 has `residence_5` and id 5 has
 * `residence_7`. There is no row for 88, so this question can't be answered with "no matter".
 */
export const RESIDENCE: AnswerRow[] = [
  ...entityPair(0, 'residence_0'),
  ...entityPair(1, 'residence_1', '👤\uFE0F'),
  ...entityPair(2, 'residence_2', '👨\u200D👩\u200D👧'),
  ...entityPair(3, 'residence_5', '🏠'),
  ...entityPair(4, 'residence_6'),
  ...entityPair(5, 'residence_7', MOTHER_AND_CHILDREN),
  ...forBoth(99, 'keep_it_for_myself'),
]

/**
 * The same id says different things on the two sides: 4 is `i_smoke_regularly` for the member, but
 * `that_bothers_me` as a wish. Id 0 exists only for the member, so looking it up as a wish finds
 * nothing.
 */
export const SMOKE: AnswerRow[] = [
  {id: 4, name: 'i_smoke_regularly', myself: true},
  {id: 5, name: 'i_smoke_occasionally', myself: true},
  {id: 0, name: 'i_do_not_smoke', myself: true},
  {id: 4, name: 'that_bothers_me', myself: false},
  {id: 5, name: 'it_doesnt_bother_me', myself: false},
  {...PRIVATE, myself: true},
  {...PRIVATE, myself: false},
]

/**
 * Id 0 comes after 1 to 3 on purpose of display order, which the lists keep. For the member it
 * means wearing no veil; as a wish it means that it doesn't matter. Ids 1 to 3 have the same
 * labels on both sides.
 */
export const VEIL: AnswerRow[] = [
  {id: 1, name: 'wear_veil_hijab', myself: true},
  {id: 2, name: 'wear_veil_turban', myself: true},
  {id: 3, name: 'wear_veil_niqab', myself: true},
  {id: 0, name: 'i_dont_wear_a_veil', myself: true},
  {id: 1, name: 'wear_veil_hijab', myself: false},
  {id: 2, name: 'wear_veil_turban', myself: false},
  {id: 3, name: 'wear_veil_niqab', myself: false},
  {id: 0, name: 'it_doesnt_matter_to_me', myself: false},
  {...PRIVATE, myself: true},
  {...PRIVATE, myself: false},
]

const BEER = '🍺'

/**
 * The side is given by `isYou` here, not by `myself`. The member's own rows have to say `isYou:
 * false`, because a missing field is undefined and wouldn't match a request for false. There is no
 * private row among the wishes, so 99 is found only on the member's side.
 */
export const ALCOHOL: AnswerRow[] = [
  {id: 1, name: 'description_edit_56_my_profile', icon: BEER, isYou: false},
  {id: 0, name: 'description_edit_57_my_profile', icon: BEER, isYou: false},
  {id: 1, name: 'that_bothers_me', icon: BEER, isYou: true},
  {id: 0, name: 'it_doesnt_bother_me', icon: BEER, isYou: true},
  {...PRIVATE, isYou: false},
]

const CRESCENT = '☪\uFE0F'

/**
 * The member has three answers but only two wishes, so id 2 has no label as a wish. In contrast to
 * `ALCOHOL`, the private answer exists on both sides.
 */
export const EAT_HALAL: AnswerRow[] = [
  {id: 2, name: 'description_edit_59_my_profile', icon: CRESCENT, isYou: false},
  {id: 1, name: 'description_edit_60_my_profile', icon: CRESCENT, isYou: false},
  {id: 0, name: 'description_edit_61_my_profile', icon: CRESCENT, isYou: false},
  {id: 1, name: 'it_essential', icon: CRESCENT, isYou: true},
  {id: 0, name: 'i_dont_care', icon: CRESCENT, isYou: true},
  {...PRIVATE, isYou: false},
  {...PRIVATE, isYou: true},
]

/** Only used until the service's own list of origins is loaded. */
export const ORIGIN: AnswerRow[] = [0, 1, 2, 3, 4, 5].flatMap(id => entityPair(id, `origin_${id}`))

/**
 * Only used until the service's own list of languages is loaded. Nobody else knows what its ids mean, except those of
 * the two special answers: a guess would tell of a member that they speak another language.
 */
export const LANGUAGE: AnswerRow[] = [
  {id: 999, name: 'keep_it_for_myself'},
  {id: 888, name: 'no_matter'},
]

/**
 * Id 0 still gets its label in a lookup but is missing from the choices. The two special rows are
 * the same objects that other tables use, so changing one in place would change it there too.
 */
export const AIM: AnswerRow[] = [
  {id: 0, name: 'aim_0_pid', offered: false},
  {id: 1, name: 'aim_1_pid'},
  {id: 2, name: 'aim_2_pid'},
  {id: 3, name: 'aim_3_pid'},
  {id: 4, name: 'aim_4_pid'},
  ANY,
  PRIVATE,
]

/** The zodiac signs in the order of the year, beginning with Capricorn. */
export const BIRTH_SIGN: AnswerRow[] = Array.from({length: 13}, (_, id) => ({id, name: `birthsign_${id}_pid`}))

/**
 * Id 0 stays in the list of known degrees and is left out of the one for the member's own profile.
 */
export const DEGREE: AnswerRow[] = [
  {id: 0, name: 'degree_0_pid', offered: false},
  {id: 1, name: 'degree_1_pid'},
  {id: 2, name: 'degree_2_pid'},
  {id: 3, name: 'degree_3_pid'},
  {id: 4, name: 'degree_4_pid'},
  {id: 5, name: 'degree_5_pid'},
  {id: 6, name: 'degree_6_pid'},
  PRIVATE,
]

/** 17 is any other job. */
export const JOB: AnswerRow[] = [
  {id: 0, name: 'job_0_pid', offered: false},
  ...Array.from({length: 17}, (_, index) => ({id: index + 1, name: `job_${index + 1}_pid`})),
  PRIVATE,
]

/** How often the member does sport. */
export const SPORT: AnswerRow[] = [
  {id: 0, name: 'sporty_0_pid', offered: false},
  {id: 1, name: 'sporty_1_pid'},
  {id: 2, name: 'sporty_2_pid'},
  {id: 3, name: 'sporty_3_pid'},
  {id: 4, name: 'sporty_4_pid'},
  {id: 5, name: 'sporty_5_pid'},
  PRIVATE,
]

/**
 * No row is marked as no longer offered, so the list for editing and the list of all known answers
 * are equal.
 */
export const HAIRINESS: AnswerRow[] = [
  {id: 1, name: 'hairiness_close_shave'},
  {id: 2, name: 'hairiness_short_beard'},
  {id: 3, name: 'hairiness_medium_bearch'},
  {id: 4, name: 'hairiness_mustache'},
  PRIVATE,
]

/**
 * The ids rise with the time until the wedding, and the lists show them in that order.
 */
export const WEDDING_PROJECT: AnswerRow[] = [
  {id: 1, name: 'wedding_project_earliest'},
  {id: 2, name: 'wedding_project_one_to_two'},
  {id: 3, name: 'wedding_project_three_to_four'},
  {id: 4, name: 'wedding_project_more_four'},
  PRIVATE,
]

/** Whether the member would move house for a partner. */
export const READY_MARRY: AnswerRow[] = [
  ...forBoth(1, 'i_am_ready_to_move_male', 'i_am_ready_to_move', {myself: true}),
  ...forBoth(2, 'not_ready_to_move_male', 'not_ready_to_move_female', {myself: true}),
  ...forBoth(99, 'keep_it_for_myself', 'keep_it_for_myself', {myself: true}),
  ...forBoth(1, 'he_is_ready_to_move', 'she_is_ready_to_move', {myself: false}),
  ...forBoth(88, 'no_matter', 'no_matter', {myself: false}),
]

/**
 * Ids 2 and 88 share one label, so either stored value can be shown. A list that excludes just one
 * of them still contains the other; to drop the label, exclude both. With 2, 88 and 99 excluded, 0
 * and 1 remain.
 */
export const CONVERT_RELIGION: AnswerRow[] = [
  ...forBoth(0, 'by_birth'),
  ...forBoth(1, 'male_converted', 'converted'),
  ...forBoth(2, 'no_matter'),
  ...forBoth(88, 'no_matter'),
  ...forBoth(99, 'keep_it_for_myself'),
]

/**
 * Ordered by how often the member prays, which gives the ids 1, 3, 0. As in `CONVERT_RELIGION`, 2
 * and 88 have the same label. Excluding 99 and 2 leaves 1, 3, 0, 88, with the label once;
 * excluding 88 as well leaves just the three real answers.
 */
export const PRACTICE_SALAT: AnswerRow[] = [
  {id: 1, name: 'practice_salat_everyday'},
  {id: 3, name: 'practice_salat_sometimes'},
  {id: 0, name: 'practice_salat_never'},
  {id: 2, name: 'no_matter'},
  {id: 88, name: 'no_matter'},
  PRIVATE,
]

/** 6 means the same as 5 and can't be chosen. */
export const SECT: AnswerRow[] = [
  {id: 1, name: 'sect_sunni'},
  {id: 2, name: 'sect_shiite'},
  {id: 3, name: 'sect_ibadi'},
  {id: 4, name: 'sect_ahmadi'},
  {id: 5, name: 'sect_ismaili'},
  {id: 6, name: 'sect_ishmaelite'},
  PRIVATE,
]

/** The age of the youngest child. */
export const CHILDREN_AGE: AnswerRow[] = [
  {id: 1, name: 'description_additional_11_profile_details'},
  {id: 2, name: 'description_additional_17_profile_details'},
  {id: 3, name: 'description_additional_18_profile_details'},
  {id: 4, name: 'description_additional_13_profile_details'},
  PRIVATE,
]

/** Open, neutral or not interested, should the partner have children. */
export const FEEL_PARTNER_HAS_CHILDREN: AnswerRow[] = [
  ...forBoth(1, 'description_additional_14_profile_details', 'description_additional_21_profile_details'),
  ...forBoth(2, 'description_additional_15_profile_details'),
  ...forBoth(3, 'description_additional_16_profile_details', 'description_additional_40_profile_details'),
  ...forBoth(88, 'no_matter', 'no_matter', {isYou: true}),
  ...forBoth(99, 'keep_it_for_myself'),
]

/** When the member would like to have children with the partner. */
export const HAS_CHILD_WITH_PARTNER: AnswerRow[] = [
  {id: 1, name: 'soon_inshallah'},
  {id: 2, name: 'description_additional_27_profile_details'},
  {id: 3, name: 'description_additional_28_profile_details'},
  {id: 4, name: 'no'},
  PRIVATE,
]

/**
 * The women's keys continue the men's numbering: the key number is the id for a man and the id
 * plus 3 for a woman. Id 2 gives `religious_commitment_2_pid` or `religious_commitment_5_pid`.
 */
export const RELIGIOUS_COMMITMENT: AnswerRow[] = [
  ...forBoth(1, 'religious_commitment_1_pid', 'religious_commitment_4_pid'),
  ...forBoth(2, 'religious_commitment_2_pid', 'religious_commitment_5_pid'),
  ...forBoth(3, 'religious_commitment_3_pid', 'religious_commitment_6_pid'),
  ...forBoth(99, 'keep_it_for_myself'),
]

/** 4 is the daily prayer. It leads to the question of how often the member prays. */
export const RELIGIOUS_PRACTICE: AnswerRow[] = [
  {id: 0, name: 'religious_practice_0_pid', offered: false},
  {id: 1, name: 'religious_practice_1_pid'},
  {id: 2, name: 'religious_practice_2_pid'},
  {id: 3, name: 'religious_practice_3_pid'},
  {id: 4, name: 'religious_practice_4_pid'},
  {id: 5, name: 'religious_practice_5_pid'},
  PRIVATE,
]

export const FIRST_DATING_FANTASY: AnswerRow[] = [
  {id: 1, name: 'first_dating_fantasy_1_pid'},
  {id: 2, name: 'first_dating_fantasy_2_pid'},
  PRIVATE,
]

/**
 * Both questions below use this one array, so a row added or relabelled here changes both. A
 * question that needs its own wording needs its own table.
 */
const OPINION: AnswerRow[] = [
  {id: 1, name: 'absolute_for'},
  {id: 2, name: 'yes_under_condition'},
  {id: 3, name: 'i_am_indifferent'},
  {id: 4, name: 'against'},
  PRIVATE,
]

/** What the member thinks of a religious marriage without a civil one. */
export const FAMILY_NON_MARRIAGE = OPINION

/** What a man thinks about his future wife having a job. */
export const WIFE_JOB = OPINION

export const WORK_AFTER_MARRIAGE: AnswerRow[] = [
  {id: 1, name: 'work_after_marrage_1_pid'},
  {id: 2, name: 'work_after_marrage_2_pid'},
  {id: 3, name: 'work_after_marrage_3_pid'},
  PRIVATE,
]

export const FAMILY_ECONOMIC: AnswerRow[] = [
  {id: 1, name: 'family_economic_1_pid'},
  {id: 2, name: 'family_economic_2_pid'},
  {id: 3, name: 'family_economic_3_pid'},
  PRIVATE,
]

/**
 * The private row has no icon, so code that shows these answers has to cope with a missing one.
 */
export const CHARACTER_TRAITS: AnswerRow[] = [
  {id: 1, name: 'ambitious', icon: '🚀'},
  {id: 2, name: 'a_natural_leader', icon: '🧭'},
  {id: 3, name: 'born_comedian', icon: '😄'},
  {id: 4, name: 'comfortable_with_children', icon: '🧸'},
  {id: 5, name: 'creative', icon: '🎨'},
  {id: 6, name: 'devoted_to_his_faith', icon: '🤲'},
  {id: 7, name: 'environmentally_sensitive', icon: '🌍'},
  {id: 8, name: 'expressive', icon: '💬'},
  {id: 9, name: 'family_friendly', icon: '👪'},
  {id: 10, name: 'generous_and_altruistic', icon: '💝'},
  {id: 11, name: 'appreciate_the_little_joys_of_life', icon: '🌞'},
  {id: 12, name: 'organized', icon: '📋'},
  {id: 13, name: 'patient', icon: '⏳'},
  {id: 14, name: 'persevering_in_the_face_of_challenges', icon: '💪'},
  {id: 15, name: 'positive', icon: '😊'},
  {id: 16, name: 'reliable', icon: '🤝'},
  {id: 17, name: 'romantic', icon: '🌹'},
  {id: 18, name: 'talented_cook', icon: '🍲'},
  {id: 19, name: 'attached_to_family_traditions', icon: '🏡'},
  PRIVATE,
]

/**
 * Sorted by key, with ids that happen to run in step. A new interest can go anywhere in the list,
 * but it needs an unused id, since renumbering would change what stored answers mean.
 */
export const INTERESTS: AnswerRow[] = [
  {id: 1, name: 'animals_and_nature', icon: '🐾'},
  {id: 2, name: 'arts_and_culture', icon: '🏛'},
  {id: 3, name: 'board_games', icon: '🎲'},
  {id: 4, name: 'computers_and_technology', icon: '💻'},
  {id: 5, name: 'draw_and_paint', icon: '🎨'},
  {id: 6, name: 'gardener', icon: '🌱'},
  {id: 7, name: 'handyman', icon: '🔨'},
  {id: 8, name: 'karaoke', icon: '🎤'},
  {id: 9, name: 'knitting', icon: '🧶'},
  {id: 10, name: 'lead_a_healthy_lifestyle', icon: '🥗'},
  {id: 11, name: 'listen_to_podcasts', icon: '🎧'},
  {id: 12, name: 'meditation', icon: '🕯'},
  {id: 13, name: 'music', icon: '🎵'},
  {id: 14, name: 'practicing_dhikr', icon: '📿'},
  {id: 15, name: 'read_books', icon: '📚'},
  {id: 16, name: 'study_sacred_texts', icon: '📖'},
  {id: 17, name: 'theater', icon: '🎭'},
  {id: 18, name: 'to_fish', icon: '🎣'},
  {id: 19, name: 'trips_and_places', icon: '🌍'},
  {id: 20, name: 'volunteering', icon: '🙌'},
  {id: 21, name: 'walks', icon: '🌳'},
  {id: 22, name: 'writing_and_poetry', icon: '📝'},
  PRIVATE,
]

/**
 * Id 3 exists only for the member, so it has no label as a wish. The private answer belongs to the
 * member's side and 88 to the wishes.
 */
export const PILGRIMAGE: AnswerRow[] = [
  {id: 1, name: 'i_have_already_done_the_hajj', myself: true},
  {id: 2, name: 'i_have_already_done_the_umrah', myself: true},
  {id: 3, name: 'soon_inshallah', myself: true},
  {...PRIVATE, myself: true},
  {id: 1, name: 'already_done_the_hajj', myself: false},
  {id: 2, name: 'already_done_the_umrah', myself: false},
  {id: 88, name: 'no_matter', myself: false},
]

/** How near the partner should live. */
export const RANGE: AnswerRow[] = [
  {id: 0, name: 'range_0_pid'},
  {id: 1, name: 'range_1_pid'},
  {id: 2, name: 'range_2_pid'},
  {id: 3, name: 'range_3_pid'},
  {id: 4, name: 'range_4_pid'},
]

/**
 * Has no private row: looking up 99 finds nothing, and excluding it changes nothing.
 */
export const ACCEPTING_MY_CHILDREN: AnswerRow[] = [
  {id: 1, name: 'accept_my_children'},
  {id: 2, name: 'open_to_knowing_my_children'},
]

/**
 * The most serious first. 5, 7 and 11 are left out: other reasons describe them better, or members don't report them.
 */
export const REPORT_ABUSE: AnswerRow[] = [
  {id: 12, name: 'report_abuse_12_pid'},
  {id: 1, name: 'report_abuse_1_pid'},
  {id: 4, name: 'report_abuse_4_pid'},
  {id: 9, name: 'report_abuse_9_pid'},
  {id: 10, name: 'report_abuse_10_pid'},
  {id: 15, name: 'report_abuse_15_pid'},
  {id: 14, name: 'report_abuse_14_pid'},
  {id: 3, name: 'report_abuse_3_pid'},
  {id: 13, name: 'report_abuse_13_pid'},
  {id: 8, name: 'report_abuse_8_pid'},
  {id: 2, name: 'report_abuse_2_pid'},
  {id: 6, name: 'report_abuse_6_pid'},
]
