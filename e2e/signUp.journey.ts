/*
 * Walks newcomers through the sign-up in a browser and then compares the member that the service
 * holds with the answers given. The first two tests take each step by hand, with detours, failures
 * and a restart. The others let hurryToAccount do the early part and begin at the photos or at a
 * greeting. Steps follow the order of the screens, so a question added or removed shifts the
 * positions given to answer() and the record expected at the end.
 */
import {readFileSync} from 'node:fs'
import {labelInSight, tap} from './hands'
import {allowTrouble, setUpJourney, until} from './journey'
import {FRENCH, fileOf, handsOn, hurryToAccount, hurryToTabs} from './signingUp'

const CREATION = 'POST /api/pool/.json'
const UPLOAD = 'POST /api/medias/{{uuid}}.json'
const SAVE = 'PUT /api/v4/profile/{{uuid}}'

const journey = setUpJourney()

/**
 * Must be called after the account is created; before that, the first property read on the result
 * would throw.
 */
const newcomer = (email: string) => journey.service.world.memberByLogin(email)!

/** The names of the files that the service holds for a member, in its order. */
const photosOf = (email: string, names: string[]) =>
  newcomer(email).photos.map(({bytes}) => names.find(name => readFileSync(fileOf(name)).equals(bytes!)))

test('a woman joins Velunora, although she goes back, is refused and loses her connection on the way', async () => {
  allowTrouble(/net::ERR/)
  const email = 'nour@example.org'
  // Location is blocked in advance, so asking for the permission leads to the search by country,
  // postcode and city.
  const page = await journey.open({
    prepare: page => page.evaluate(() => device.permissions.willAnswer('location', 'blocked')),
  })
  const {press, picture, leaveBy, next, back, see, choose, isChosen, answer, pick, keep, consent} = handsOn(
    journey,
    page,
    'woman',
    FRENCH,
  )

  await page.getByLabel('register-button').click()
  await choose('Une femme')
  await picture('sex')
  await next()
  await page.getByLabel('input-username').fill('Nour')
  await picture('name')
  await next()

  await isChosen('1990')
  await choose('mars')
  // Four years on, by turning the wheel.
  await page.getByRole('radio', {name: '1990'}).hover()
  // The wheel turns at the pointer, hence the hover. Four rows of 44 make 176, and the 10 beyond
  // them still settles on 1994.
  await page.mouse.wheel(0, 4 * 44 + 10)
  await isChosen('1994')
  await choose('3')
  await picture('birthday')
  await press('Continuer')
  await see(/^\d\d ans$/)
  await picture('age')
  await next()
  await page.getByRole('checkbox', {name: /^Alg/}).click()
  await page.getByRole('checkbox', {name: /^Maroc/}).click()
  await picture('origins')

  // One step back from the origins is the birthday, not the age, and a second is the name. Going
  // forward again nothing is typed or ticked, so the final record also proves that the answers
  // were kept.
  await back()
  await isChosen('1994')
  await back()
  expect(await page.getByLabel('input-username').inputValue()).toBe('Nour')
  await next()
  await isChosen('1994')
  await press('Continuer')
  await next()
  await next()

  await picture('place')
  await next()
  await picture('permission')
  await next()
  await leaveBy('Chercher une adresse')
  await isChosen('option-FR')
  await picture('country')
  await next()
  await page.getByLabel('postal_code').fill('69001')
  await picture('postcode')
  await next()
  await choose('Lyon')
  await picture('city')
  await next()

  await page.evaluate(email => device.googleSignIn.signsIn(email), email)
  await press('login-google')
  await page.getByText(/^Veuillez certifier/).waitFor()
  await picture('consents')
  await consent()
  // The first press was refused for want of the consents. The second fails on the dropped request,
  // and the third succeeds from the same screen.
  journey.service.failAlways(CREATION, {drop: 'request'})
  await press('login-google')
  await page.getByText(/^Le service ne répond pas/).waitFor()
  journey.service.recover()
  await press('login-google')
  await page.getByLabel('login-google').waitFor({state: 'detached'})
  await picture('account')

  await see('J’ajoute ma plus belle photo')
  await picture('first-photo')
  await page.getByRole('link', {name: 'Voir les règles'}).click()
  await picture('rules')
  await leaveBy('back-button')
  await next()
  await picture('blur')
  await press('upload-photo')
  await picture('source')
  await pick('woman2-personas')
  await picture('preview')
  await keep()
  // Slot 5 is pressed for both, yet the photos take the next free places, giving woman2, woman4
  // and woman in slots 0 to 2.
  for (const name of ['woman4-personas', 'woman-personas']) {
    await press('photo-slot-5')
    await pick(name)
    await keep()
  }
  await press('photo-slot-2')
  await picture('modify')
  await page.getByText('Mettre en photo principale').click()
  await page.getByRole('switch').click()
  await picture('grid')
  await leaveBy('Valider')
  await picture('photos-sent')
  const files = ['woman-personas', 'woman2-personas', 'woman4-personas']
  // Making slot 2 the main photo moved woman to the front and pushed the others back, hence this
  // order. A photo whose bytes match none of the files would come out as undefined and fail here.
  expect(photosOf(email, files)).toEqual(files)

  await page.getByRole('radio').first().click()
  await picture('wedding')
  journey.service.failAlways(SAVE, {drop: 'request'})
  // The wait starts together with the press, since a failure that came before anyone listened
  // would be missed. After the recovery, next() goes on without the choice being made again.
  await Promise.all([page.waitForEvent('requestfailed', request => request.method() === 'PUT'), press('Continuer')])
  journey.service.recover()
  await next()
  // The numbers are positions counted from 0, while the record holds codes that needn't follow
  // them: the second marital answer is saved as 3, the second one for hasChild as 1.
  await answer(1, 1, 0, 1, 0)
  // One step up from 160, the height that an untouched slider saves in a later test, so 161 is
  // expected. Going back and forth afterwards must not lose it.
  await page.getByRole('slider').press('ArrowUp')
  await picture('height')
  await back()
  await next()
  await next()
  await answer(1)
  await picture('conversion')
  await answer(0, 1)
  await page.getByRole('checkbox').nth(0).click()
  await page.getByRole('checkbox').nth(3).click()
  await picture('practices')
  await next()
  await answer(0)
  await leaveBy('Je le garde pour moi')
  await answer(0, 1, 0, 1, 0)

  // The accents matter: the service holds the text in NFKD, where é is an e followed by a
  // combining accent, so the comparison at the end normalizes this string first.
  const bio = 'Je cherche un homme sincère et attentionné pour fonder un foyer paisible.'
  await page.getByLabel('input-summary').fill(bio.slice(0, 30))
  await picture('bio')
  await page.getByLabel('input-summary').fill(bio)
  await next()
  await picture('commitments')
  await leaveBy('Je m’engage')
  await picture('finishing')
  await see(/^Félicitations/)
  await picture('done')
  await press('Continuer')
  await see(/sur Velunora/)
  await picture('welcome')
  await press('Commencer sur Velunora')
  await page.getByLabel('tab-messages').click()

  const member = newcomer(email)
  // toEqual allows no further field with a value, so an answer saved by mistake shows up as well.
  // practiceSalat is among her own answers here but not in the later journeys, which tick just the
  // first practice.
  expect(member.me).toEqual({
    origin: [1, 2],
    birthsign: expect.any(Number),
    weddingProject: 1,
    marital: [3],
    hasChild: 1,
    children_age: 1,
    feel_partner_has_children: 2,
    has_child_with_partner: 1,
    tall: {actual: 161},
    degree: [2],
    convertReligion: 0,
    religious_commitment: 2,
    religious_practice: [1, 4],
    practiceSalat: 1,
    pilgrimage: 1,
    first_dating_fantasy: 2,
    veil: 1,
    think_family_non_marriage: 2,
    work_after_marriage: 1,
  })
  expect(member.you).toEqual({practiceSalat: [99]})
  // The team may have approved it by now.
  expect(member.newWords || member.words).toBe(bio.normalize('NFKD'))
  expect(member).toMatchObject({name: 'Nour', sex: 'woman', birthday: '1994-03-03', town: 'Lyon', photosPrivate: true})
})

test('a man joins Quorisant on an iPhone that finds his town, and the app restarts on the way', async () => {
  allowTrouble(/status of 4/)
  const email = 'sami@example.org'
  const page = await journey.open({
    brand: 'quorisant',
    os: 'ios',
    lang: 'en',
    hasMotion: true,
    size: {width: 360, height: 640},
    prepare: page => page.evaluate(() => device.permissions.are('location', 'granted')),
  })
  const words = {next: 'Continue', library: 'Choose in the library', save: 'Save'}
  const {press, picture, leaveBy, next, see, choose, answer, pick, keep, consent} = handsOn(journey, page, 'man', words)

  await page.getByLabel('register-button').click()
  await choose('A woman')
  await next()
  // The restart comes after a first choice. The sign-up begins again from the welcome and takes
  // the other one, and the record at the end must follow the second.
  await page.reload()
  await page.getByLabel('register-button').click()
  await choose('A man')
  await next()
  await page.getByLabel('input-username').fill('Sami')
  await next()
  await press('Continue')
  await next()
  await page.getByRole('checkbox').first().click()
  await picture('origins')
  await next()
  // The position must be set before Locate me reads it. These coordinates lie in Brussels, which
  // is offered as Bruxelles.
  await page.evaluate(() => device.location.is(50.85, 4.35))
  await press('Locate me')
  await choose('Bruxelles')
  await press('Continue')
  await see('Sign up')
  await consent()
  await picture('consents')
  await page.evaluate(email => device.appleSignIn.signsIn(email), email)
  await press('login-apple')

  await press('Add')
  await pick('man2-personas')
  await keep()
  // A success status with a page in place of JSON: the app has to notice from the body that the
  // upload failed.
  journey.service.failNext(UPLOAD, {status: 200, page: '<html>Maintenance</html>'})
  await press('Confirm')
  await page.getByText('An error has occurred').waitFor()
  await press('photo-slot-1')
  await pick('man2-personas')
  await keep()
  journey.service.failNext(UPLOAD, {error: 'error_picture_already_used'})
  await press('Confirm')
  await page.getByText('This photo is already in use').first().waitFor()
  await picture('refused')
  await press('photo-slot-3')
  await pick('man-personas')
  await keep()
  await leaveBy('Confirm')

  // These become weddingProject 1, marital 1, feel_partner_has_children 1 and
  // has_child_with_partner 2. With this marital answer, the record has no hasChild or
  // children_age, unlike the first journey's.
  await answer(0, 0, 0, 1)
  await picture('height')
  await leaveBy(/wish to disclose/)
  await answer(0, 1, 0, 0)
  await page.getByRole('checkbox').nth(0).click()
  await next()
  await answer(1, 0, 0, 1, 0)
  await leaveBy("I'll fill in later")
  await leaveBy('I am committed')
  await see(/^Congratulations/)
  await press('Continue')
  await picture('welcome')
  await press('Start on Quorisant')
  await page.getByLabel('tab-messages').click()

  const member = newcomer(email)
  expect(member.me).toEqual({
    origin: [1],
    birthsign: expect.any(Number),
    weddingProject: 1,
    marital: [1],
    feel_partner_has_children: 1,
    has_child_with_partner: 2,
    degree: [1],
    convertReligion: 1,
    sect: 1,
    religious_commitment: 1,
    religious_practice: [1],
    pilgrimage: 1,
    think_family_non_marriage: 1,
    think_family_economics: 2,
    think_wife_job: 1,
  })
  expect(member.you).toEqual({practiceSalat: [3]})
  expect(member).toMatchObject({
    name: 'Sami',
    sex: 'man',
    birthday: '1990-01-01',
    town: 'Bruxelles',
    photosPrivate: false,
  })
  // The photo that was refused twice on the way must not be in the list.
  expect(photosOf(email, ['man-personas'])).toEqual(['man-personas'])
})

// The counts follow the record. Before the practices come degree, convertReligion and
// religious_commitment, plus sect on Quorisant: 3 or 4. After them come the practiceSalat wanted
// of a partner, pilgrimage and think_family_non_marriage, plus two questions for a man or three
// for a woman: 5 or 6. A new question has to change both the count and the expected answers.
test.each([
  {
    sex: 'man',
    brand: 'velunora',
    os: 'android',
    code: {text: 'salam50', plan: 332},
    ownAnswers: {think_family_economics: 1, think_wife_job: 1},
    questions: {beforePractices: 3, after: 5},
  },
  {
    sex: 'woman',
    brand: 'quorisant',
    os: 'ios',
    code: {text: 'cadeau', plan: 213},
    ownAnswers: {sect: 1, first_dating_fantasy: 1, veil: 1, work_after_marriage: 1},
    questions: {beforePractices: 4, after: 6},
  },
] as const)(
  'a $sex joins $brand on $os, replacing one photo, deleting another and using a promo code',
  async ({sex, ownAnswers, questions, code, ...phone}) => {
    const email = 'nour@example.org'
    const {page, press, picture, leaveBy, next, see, answer, pick, keep} = await hurryToAccount(
      journey,
      {email, sex},
      phone,
    )
    const answerFirst = (count: number) => answer(...Array(count).fill(0))
    // For a man, the numbers 2, 3 and 4 give man2-personas, man3-personas and man4-personas as
    // replaced, kept and replacement.
    const [deleted, replaced, kept, replacement] = ['', 2, 3, 4].map(number => `${sex}${number}-personas`)

    await press('Ajouter')
    await pick(deleted!)
    await keep()
    for (const name of [replaced!, kept!]) {
      await press('photo-slot-5')
      await pick(name)
      await keep()
    }
    await press('photo-slot-1')
    await page.getByText(/^Modifier/).click()
    await pick(replacement!)
    await keep()
    // By now the slots hold the photo to delete, the replacement and the kept one. Emptying slot 0
    // leaves the replacement and the kept one, in the order expected at the end.
    await press('photo-slot-0')
    await page.getByText(/^Supprimer/).click()
    await picture('grid')
    await leaveBy('Valider')
    // The photos can't be reopened once they are sent.
    await page.evaluate(() => device.backButton.press())

    await answerFirst(4)
    await next()
    await answerFirst(questions.beforePractices)
    await page.getByRole('checkbox').first().click()
    await next()
    await answerFirst(questions.after)
    await leaveBy(/plus tard/)
    await leaveBy('Je m’engage')
    await see(/^Félicitations/)
    await press('J’ai un code promo')
    // The heading is hidden while a code is being entered, so seeing it again after the back
    // button proves that the entry closed and the sign-up stayed open.
    await page.getByRole('heading', {name: /^Félicitations/}).waitFor({state: 'hidden'})
    await picture('promo-code')
    await page.evaluate(() => device.backButton.press())
    await see(/^Félicitations/)
    await press('J’ai un code promo')
    await page.getByLabel('promo-code').fill(code.text)
    await press('Appliquer')
    await page.getByLabel('take-offer').waitFor()
    await picture('promo-offer')
    await press('take-offer')
    await press(/^Je me lance/)
    await press(new RegExp(`Commencer sur ${phone.brand}`, 'i'))
    await page.getByLabel('tab-messages').click()

    const member = newcomer(email)
    expect(member.subscription?.plan).toBe(code.plan)
    expect(member).toMatchObject({name: 'Nour', sex, birthday: '1990-01-01', photosPrivate: false})
    expect(member.me).toEqual({
      origin: [1],
      birthsign: expect.any(Number),
      weddingProject: 1,
      marital: [1],
      feel_partner_has_children: 1,
      has_child_with_partner: 1,
      tall: {actual: 160},
      degree: [1],
      convertReligion: 0,
      religious_commitment: 1,
      religious_practice: [1],
      pilgrimage: 1,
      think_family_non_marriage: 1,
      ...ownAnswers,
    })
    expect(member.you).toEqual({practiceSalat: [1]})
    expect(photosOf(email, [replacement!, kept!])).toEqual([replacement, kept])
  },
)

test.each([
  {width: 360, height: 592},
  {width: 375, height: 647},
])('on a screen of $width by $height points, a woman who presses only what she sees blurs her photo', async size => {
  const email = 'nour@example.org'
  const {page, ...hands} = await hurryToAccount(journey, {email}, {size})
  await hands.see('J’ajoute ma plus belle photo')
  await hands.next()
  await hands.press('upload-photo')
  await hands.pick('woman2-personas')
  await hands.keep()
  await tap(page.getByRole('switch'))
  await hands.leaveBy('Valider')
  await hurryToTabs(page, hands)
  await labelInSight(page, 'info-block').waitFor()
  expect(newcomer(email).photosPrivate).toBe(true)
})

test('a member who had closed her account signs up again, and is welcomed back', async () => {
  journey.service.member('amina').closed = 'deleted'
  const {page, see, picture, press} = await hurryToAccount(journey, {email: 'amina@velunora.test'})
  await see(/Quel plaisir de vous revoir,\s+Amina/)
  await picture('greeting')
  await press('Continuer')
  await page.getByLabel('tab-messages').click()
  // Coming back to an existing account must not create a second one.
  expect(journey.service.requestsTo(CREATION)).toEqual([])
})

test('a restart before the first photo finds the new member signed in, and she adds it from her account', async () => {
  const email = 'nour@example.org'
  const {page, see, picture, press, pick} = await hurryToAccount(journey, {email})
  await see('J’ajoute ma plus belle photo')
  // The account was created before the photo step, so after the reload the app opens signed in
  // instead of at the welcome.
  await page.reload()
  await page.getByLabel('tab-my-account').click()
  await picture('restarted')
  await page.getByLabel('avatar-camera').click()
  await press('photo-slot-0')
  await pick('woman-personas')
  await press('Enregistrer')
  await press('Valider')
  // The upload may go on after the press, so the test waits until the service holds a photo.
  await until(() => newcomer(email).photos.length)
  expect(journey.service.requestsTo(CREATION)).toHaveLength(1)
})
