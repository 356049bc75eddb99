/*
 * Pairs the raw shapes of each library icon with the area that they cover, so that `glyph` can fit
 * and centre the lines themselves instead of the library's square with its uneven margins. The
 * areas are typed in by hand and nothing here checks them against the shapes: too small an area
 * lets lines run out of their box, and a shifted one puts the icon off centre. They leave out the
 * thickness of the lines, which `glyph` subtracts from the box. The examples below use a box of 24
 * by 24 and the default weight of 1.75, which leave 22.25 for the area.
 */
import type {LucideIconData} from 'lucide-react-native'
import {__iconData as arrowRightData} from 'lucide-react-native/icons/arrow-right'
import {__iconData as babyData} from 'lucide-react-native/icons/baby'
import {__iconData as badgeData} from 'lucide-react-native/icons/badge'
import {__iconData as badgeCheckData} from 'lucide-react-native/icons/badge-check'
import {__iconData as banData} from 'lucide-react-native/icons/ban'
import {__iconData as bellData} from 'lucide-react-native/icons/bell'
import {__iconData as blocksData} from 'lucide-react-native/icons/blocks'
import {__iconData as bookOpenData} from 'lucide-react-native/icons/book-open'
import {__iconData as bookOpenTextData} from 'lucide-react-native/icons/book-open-text'
import {__iconData as bookmarkData} from 'lucide-react-native/icons/bookmark'
import {__iconData as briefcaseData} from 'lucide-react-native/icons/briefcase'
import {__iconData as briefcaseBusinessData} from 'lucide-react-native/icons/briefcase-business'
import {__iconData as buildingComplexData} from 'lucide-react-native/icons/building-complex'
import {__iconData as cakeData} from 'lucide-react-native/icons/cake'
import {__iconData as calendarClockData} from 'lucide-react-native/icons/calendar-clock'
import {__iconData as calendarHeartData} from 'lucide-react-native/icons/calendar-heart'
import {__iconData as cameraData} from 'lucide-react-native/icons/camera'
import {__iconData as chartColumnData} from 'lucide-react-native/icons/chart-column'
import {__iconData as checkData} from 'lucide-react-native/icons/check'
import {__iconData as chevronDownData} from 'lucide-react-native/icons/chevron-down'
import {__iconData as chevronRightData} from 'lucide-react-native/icons/chevron-right'
import {__iconData as cigaretteData} from 'lucide-react-native/icons/cigarette'
import {__iconData as circleCheckData} from 'lucide-react-native/icons/circle-check'
import {__iconData as circlePlayData} from 'lucide-react-native/icons/circle-play'
import {__iconData as circlePlusData} from 'lucide-react-native/icons/circle-plus'
import {__iconData as circleQuestionMarkData} from 'lucide-react-native/icons/circle-question-mark'
import {__iconData as circleXData} from 'lucide-react-native/icons/circle-x'
import {__iconData as clipboardPasteData} from 'lucide-react-native/icons/clipboard-paste'
import {__iconData as contactRoundData} from 'lucide-react-native/icons/contact-round'
import {__iconData as creditCardData} from 'lucide-react-native/icons/credit-card'
import {__iconData as crownData} from 'lucide-react-native/icons/crown'
import {__iconData as dumbbellData} from 'lucide-react-native/icons/dumbbell'
import {__iconData as earthData} from 'lucide-react-native/icons/earth'
import {__iconData as eyeData} from 'lucide-react-native/icons/eye'
import {__iconData as eyeOffData} from 'lucide-react-native/icons/eye-off'
import {__iconData as flagData} from 'lucide-react-native/icons/flag'
import {__iconData as flameData} from 'lucide-react-native/icons/flame'
import {__iconData as glassWaterData} from 'lucide-react-native/icons/glass-water'
import {__iconData as globeData} from 'lucide-react-native/icons/globe'
import {__iconData as graduationCapData} from 'lucide-react-native/icons/graduation-cap'
import {__iconData as handData} from 'lucide-react-native/icons/hand'
import {__iconData as hatGlassesData} from 'lucide-react-native/icons/hat-glasses'
import {__iconData as headsetData} from 'lucide-react-native/icons/headset'
import {__iconData as heartData} from 'lucide-react-native/icons/heart'
import {__iconData as heartHandshakeData} from 'lucide-react-native/icons/heart-handshake'
import {__iconData as hourglassData} from 'lucide-react-native/icons/hourglass'
import {__iconData as houseData} from 'lucide-react-native/icons/house'
import {__iconData as imageData} from 'lucide-react-native/icons/image'
import {__iconData as imagesData} from 'lucide-react-native/icons/images'
import {__iconData as infoData} from 'lucide-react-native/icons/info'
import {__iconData as keyRoundData} from 'lucide-react-native/icons/key-round'
import {__iconData as languagesData} from 'lucide-react-native/icons/languages'
import {__iconData as locateFixedData} from 'lucide-react-native/icons/locate-fixed'
import {__iconData as lockData} from 'lucide-react-native/icons/lock'
import {__iconData as lockOpenData} from 'lucide-react-native/icons/lock-open'
import {__iconData as logInData} from 'lucide-react-native/icons/log-in'
import {__iconData as logOutData} from 'lucide-react-native/icons/log-out'
import {__iconData as mailData} from 'lucide-react-native/icons/mail'
import {__iconData as mapData} from 'lucide-react-native/icons/map'
import {__iconData as mapPinData} from 'lucide-react-native/icons/map-pin'
import {__iconData as mapPinnedData} from 'lucide-react-native/icons/map-pinned'
import {__iconData as messageCircleData} from 'lucide-react-native/icons/message-circle'
import {__iconData as messageCircleHeartData} from 'lucide-react-native/icons/message-circle-heart'
import {__iconData as messageCircleMoreData} from 'lucide-react-native/icons/message-circle-more'
import {__iconData as messageSquareData} from 'lucide-react-native/icons/message-square'
import {__iconData as messageSquareLockData} from 'lucide-react-native/icons/message-square-lock'
import {__iconData as micData} from 'lucide-react-native/icons/mic'
import {__iconData as moonData} from 'lucide-react-native/icons/moon'
import {__iconData as moonStarData} from 'lucide-react-native/icons/moon-star'
import {__iconData as mosqueData} from 'lucide-react-native/icons/mosque'
import {__iconData as moveLeftData} from 'lucide-react-native/icons/move-left'
import {__iconData as notebookPenData} from 'lucide-react-native/icons/notebook-pen'
import {__iconData as partyPopperData} from 'lucide-react-native/icons/party-popper'
import {__iconData as pencilData} from 'lucide-react-native/icons/pencil'
import {__iconData as personArmsSpreadData} from 'lucide-react-native/icons/person-arms-spread'
import {__iconData as phoneData} from 'lucide-react-native/icons/phone'
import {__iconData as phoneCallData} from 'lucide-react-native/icons/phone-call'
import {__iconData as phoneIncomingData} from 'lucide-react-native/icons/phone-incoming'
import {__iconData as phoneMissedData} from 'lucide-react-native/icons/phone-missed'
import {__iconData as phoneOffData} from 'lucide-react-native/icons/phone-off'
import {__iconData as phoneOutgoingData} from 'lucide-react-native/icons/phone-outgoing'
import {__iconData as plusData} from 'lucide-react-native/icons/plus'
import {__iconData as pointerData} from 'lucide-react-native/icons/pointer'
import {__iconData as refreshCwData} from 'lucide-react-native/icons/refresh-cw'
import {__iconData as rocketData} from 'lucide-react-native/icons/rocket'
import {__iconData as rotateCwData} from 'lucide-react-native/icons/rotate-cw'
import {__iconData as rulerData} from 'lucide-react-native/icons/ruler'
import {__iconData as scaleData} from 'lucide-react-native/icons/scale'
import {__iconData as scissorsData} from 'lucide-react-native/icons/scissors'
import {__iconData as scrollTextData} from 'lucide-react-native/icons/scroll-text'
import {__iconData as searchData} from 'lucide-react-native/icons/search'
import {__iconData as sendData} from 'lucide-react-native/icons/send'
import {__iconData as sendHorizontalData} from 'lucide-react-native/icons/send-horizontal'
import {__iconData as settingsData} from 'lucide-react-native/icons/settings'
import {__iconData as shieldData} from 'lucide-react-native/icons/shield'
import {__iconData as shieldCheckData} from 'lucide-react-native/icons/shield-check'
import {__iconData as slidersHorizontalData} from 'lucide-react-native/icons/sliders-horizontal'
import {__iconData as slidersVerticalData} from 'lucide-react-native/icons/sliders-vertical'
import {__iconData as smartphoneData} from 'lucide-react-native/icons/smartphone'
import {__iconData as sproutData} from 'lucide-react-native/icons/sprout'
import {__iconData as squareUserRoundData} from 'lucide-react-native/icons/square-user-round'
import {__iconData as starData} from 'lucide-react-native/icons/star'
import {__iconData as sunriseData} from 'lucide-react-native/icons/sunrise'
import {__iconData as thumbsUpData} from 'lucide-react-native/icons/thumbs-up'
import {__iconData as trashData} from 'lucide-react-native/icons/trash'
import {__iconData as triangleExclamationPointData} from 'lucide-react-native/icons/triangle-exclamation-point'
import {__iconData as undo2Data} from 'lucide-react-native/icons/undo-2'
import {__iconData as userRoundData} from 'lucide-react-native/icons/user-round'
import {__iconData as userRoundXData} from 'lucide-react-native/icons/user-round-x'
import {__iconData as usersRoundData} from 'lucide-react-native/icons/users-round'
import {__iconData as utensilsData} from 'lucide-react-native/icons/utensils'
import {__iconData as venusAndMarsData} from 'lucide-react-native/icons/venus-and-mars'
import {__iconData as volume2Data} from 'lucide-react-native/icons/volume-2'
import {__iconData as wineData} from 'lucide-react-native/icons/wine'
import {__iconData as xData} from 'lucide-react-native/icons/x'
import {__iconData as zapData} from 'lucide-react-native/icons/zap'

/**
 * Taken from the helper below, so the type follows whatever that returns. A type may refer to a
 * constant that is declared later.
 */
export type Picture = ReturnType<typeof picture>

/**
 * The common icons, from the icon library. Each is imported by itself, since the library's index holds thousands. The
 * numbers are the area that an icon's lines cover in the library's square of 24 by 24: left, top, width, height.
 */
const picture = ({node}: LucideIconData, ...span: [number, number, number, number]) => ({node, span})

/**
 * The area is 14 wide, so the scale is 22.25 / 14 = 1.59. An icon that covers 20 gets only 1.11,
 * yet both end up equally wide.
 */
export const arrowRight = picture(arrowRightData, 5, 5, 14, 14)
/**
 * Curves can end between whole units, hence the fractions. Left and width must still add up to the
 * right edge: 2.1 + 19.9 = 22.
 */
export const baby = picture(babyData, 2.1, 3, 19.9, 17.9)
export const badge = picture(badgeData, 2, 2, 20, 20)
export const badgeCheck = picture(badgeCheckData, 2, 2, 20, 20)
/**
 * A circle of radius 10 about 12 12 reaches from 2 to 22. The area is therefore 20 wide, without
 * the half line that sticks out on each side.
 */
export const ban = picture(banData, 2, 2, 20, 20)
export const bell = picture(bellData, 3, 2, 18, 20)
export const blocks = picture(blocksData, 2, 2, 20, 20)
export const bookOpen = picture(bookOpenData, 2, 3, 20, 18)
export const bookOpenText = picture(bookOpenTextData, 2, 3, 20, 18)
/**
 * Height decides here: 22.25 / 18 = 1.24 is less than 22.25 / 14 = 1.59. The bookmark becomes
 * about 17.3 wide and is centred.
 */
export const bookmark = picture(bookmarkData, 5, 3, 14, 18)
export const briefcase = picture(briefcaseData, 2, 2, 20, 18)
export const briefcaseBusiness = picture(briefcaseBusinessData, 2, 2, 20, 18)
export const buildingComplex = picture(buildingComplexData, 2, 3, 20, 18)
/**
 * The middle of this area is at 4 + 17 / 2 = 12.5, half a unit below that of the library's square.
 * `glyph` moves it back to the middle of the box.
 */
export const cake = picture(cakeData, 2, 4, 20, 17)
/**
 * One unit higher than the calendar with a heart, so it is scaled by 22.25 / 20 = 1.11 and the
 * other by 22.25 / 19 = 1.17. Side by side, this one is drawn slightly smaller.
 */
export const calendarClock = picture(calendarClockData, 3, 2, 19, 20)
export const calendarHeart = picture(calendarHeartData, 3, 2, 19, 19)
export const camera = picture(cameraData, 2, 4, 20, 16)
export const chartColumn = picture(chartColumnData, 3, 3, 18, 18)
/**
 * The width decides: 22.25 / 16 = 1.39. The tick is then about 15.3 high, and the rest of the
 * height is shared out above and below.
 */
export const check = picture(checkData, 4, 6, 16, 11)
/**
 * Twice as wide as high, so in a square box the width sets the scale: 22.25 / 12 = 1.85. In a box
 * of 24 by 12 the height would: 10.25 / 6 = 1.71.
 */
export const chevronDown = picture(chevronDownData, 6, 9, 12, 6)
/**
 * The same measures as the chevron that points down, with the sides exchanged. In a square box
 * both get the same scale.
 */
export const chevronRight = picture(chevronRightData, 9, 6, 6, 12)
/**
 * This area lies high in the library's square, with its middle at 3 + 13 / 2 = 9.5. At a scale of
 * 1.1125 it moves down by 12 - 9.5 × 1.1125 = 1.43.
 */
export const cigarette = picture(cigaretteData, 2, 3, 20, 13)
export const circleCheck = picture(circleCheckData, 2, 2, 20, 20)
export const circlePlay = picture(circlePlayData, 2, 2, 20, 20)
export const circlePlus = picture(circlePlusData, 2, 2, 20, 20)
export const circleQuestionMark = picture(circleQuestionMarkData, 2, 2, 20, 20)
export const circleX = picture(circleXData, 2, 2, 20, 20)
export const clipboardPaste = picture(clipboardPasteData, 4, 2, 16, 20)
export const contactRound = picture(contactRoundData, 3, 2, 18, 19)
export const creditCard = picture(creditCardData, 2, 5, 20, 14)
export const crown = picture(crownData, 2, 3, 20, 18)
export const dumbbell = picture(dumbbellData, 1.9, 1.9, 20.1, 20.1)
export const earth = picture(earthData, 2, 2, 20, 20)
/**
 * In a square box the open and the crossed-out eye get the same scale and the same middle, since
 * both are 20 wide about 12 12. In a low box they differ, because this area is only 14 high: a box
 * of 20 by 14 gives 0.875 here and 0.61 there.
 */
export const eye = picture(eyeData, 2, 5, 20, 14)
export const eyeOff = picture(eyeOffData, 2, 2, 20, 20)
export const flag = picture(flagData, 4, 2, 16, 20)
/**
 * Both axes need their own sums: the middle is 5 + 14 / 2 = 12 across but 3 + 19 / 2 = 12.5 down.
 */
export const flame = picture(flameData, 5, 3, 14, 19)
export const glassWater = picture(glassWaterData, 5.1, 3, 13.8, 19)
export const globe = picture(globeData, 2, 2, 20, 20)
export const graduationCap = picture(graduationCapData, 2, 5, 20, 14)
/**
 * Slightly wider than high, so in a square box the width decides: 22.25 / 20.1 = 1.107.
 */
export const hand = picture(handData, 1.9, 2, 20.1, 20)
export const hatGlasses = picture(hatGlassesData, 2, 3, 20, 18)
export const headset = picture(headsetData, 3, 2, 18, 20)
/**
 * The heart with a handshake has the same area, so one can replace the other without a change of
 * size or place.
 */
export const heart = picture(heartData, 2, 4, 20, 17)
export const heartHandshake = picture(heartHandshakeData, 2, 4, 20, 17)
export const hourglass = picture(hourglassData, 5, 2, 14, 20)
/**
 * The lines end at 2 + 19 = 21, a unit above the end of many other icons. With a height of 20 the
 * house would sit too high in its box.
 */
export const house = picture(houseData, 3, 2, 18, 19)
export const image = picture(imageData, 3, 3, 18, 18)
export const images = picture(imagesData, 2, 2, 20, 20)
export const info = picture(infoData, 2, 2, 20, 20)
export const keyRound = picture(keyRoundData, 2, 2, 20, 20)
export const languages = picture(languagesData, 2, 2, 20, 20)
export const locateFixed = picture(locateFixedData, 2, 2, 20, 20)
/**
 * The closed and the open lock share one area. Both get the same transform in the same box, so the
 * picture doesn't jump when one replaces the other.
 */
export const lock = picture(lockData, 3, 2, 18, 20)
export const lockOpen = picture(lockOpenData, 3, 2, 18, 20)
export const logIn = picture(logInData, 3, 3, 18, 18)
export const logOut = picture(logOutData, 3, 3, 18, 18)
export const mail = picture(mailData, 2, 4, 20, 16)
/**
 * The top is at 3.2 and the foot at 3.2 + 17.5 = 20.7, so the middle is at 11.95, not quite at 12.
 */
export const map = picture(mapData, 3, 3.2, 18, 17.5)
export const mapPin = picture(mapPinData, 4, 2, 16, 20)
export const mapPinned = picture(mapPinnedData, 2.2, 2, 19.7, 20)
/**
 * The three round bubbles have one area in common, so what is drawn inside a bubble doesn't change
 * its scale.
 */
export const messageCircle = picture(messageCircleData, 2, 2, 20, 20)
export const messageCircleHeart = picture(messageCircleHeartData, 2, 2, 20, 20)
export const messageCircleMore = picture(messageCircleMoreData, 2, 2, 20, 20)
/**
 * The square bubbles start at 3 and are 19 high, so they are not interchangeable with the round
 * ones: their middle is at 12.5 instead of 12.
 */
export const messageSquare = picture(messageSquareData, 2, 3, 20, 19)
export const messageSquareLock = picture(messageSquareLockData, 2, 3, 20, 19)
export const mic = picture(micData, 5, 2, 14, 20)
export const moon = picture(moonData, 3, 3, 18, 18)
/**
 * The star adds a unit at the right. The scale falls from 22.25 / 18 = 1.24 for the moon alone to
 * 22.25 / 19 = 1.17.
 */
export const moonStar = picture(moonStarData, 3, 3, 19, 18)
export const mosque = picture(mosqueData, 3, 2, 18, 20)
/**
 * A long, low area: the width sets the scale at 1.11, and the arrow takes up only about 8.9 of the
 * height.
 */
export const moveLeft = picture(moveLeftData, 2, 8, 20, 8)
export const notebookPen = picture(notebookPenData, 2, 2, 20, 20)
export const partyPopper = picture(partyPopperData, 1.9, 2, 20.1, 20.1)
export const pencil = picture(pencilData, 2, 2, 20, 20)
export const personArmsSpread = picture(personArmsSpreadData, 5, 3, 14, 18)
/**
 * The handset and its variants below are all entered as 20 by 20 from 2 2. In equal boxes with
 * equal pens they get the same transform, which keeps the outcomes of a call alike in size.
 */
export const phone = picture(phoneData, 2, 2, 20, 20)
export const phoneCall = picture(phoneCallData, 2, 2, 20, 20)
export const phoneIncoming = picture(phoneIncomingData, 2, 2, 20, 20)
export const phoneMissed = picture(phoneMissedData, 2, 2, 20, 20)
export const phoneOff = picture(phoneOffData, 2, 2, 20, 20)
export const phoneOutgoing = picture(phoneOutgoingData, 2, 2, 20, 20)
export const plus = picture(plusData, 5, 5, 14, 14)
/**
 * Its left edge is at 1.9, and 1.9 + 20.1 = 22. In the tall box of the swipe gesture, 54 by 64
 * with a weight of 4, the width decides: 50 / 20.1 = 2.49.
 */
export const pointer = picture(pointerData, 1.9, 2, 20.1, 20)
export const refreshCw = picture(refreshCwData, 3, 3, 18, 18)
export const rocket = picture(rocketData, 2.5, 2, 19.5, 19.5)
export const rotateCw = picture(rotateCwData, 3, 3, 18, 18)
export const ruler = picture(rulerData, 2, 2, 20, 20)
export const scale = picture(scaleData, 2, 3, 20, 18)
export const scissors = picture(scissorsData, 3, 3, 17, 18)
export const scrollText = picture(scrollTextData, 2, 3, 20, 18)
export const search = picture(searchData, 3, 3, 18, 18)
/**
 * The middle is at 11.5 across and 12.5 down, so the plane is moved by a different amount on each
 * axis.
 */
export const send = picture(sendData, 2, 3, 19, 19)
export const sendHorizontal = picture(sendHorizontalData, 3, 4, 19, 16)
export const settings = picture(settingsData, 3, 2, 17.9, 20)
export const shield = picture(shieldData, 4, 2, 16, 20)
export const shieldCheck = picture(shieldCheckData, 4, 2, 16, 20)
export const slidersHorizontal = picture(slidersHorizontalData, 3, 3, 18, 18)
export const slidersVertical = picture(slidersVerticalData, 3, 3, 18, 18)
export const smartphone = picture(smartphoneData, 6, 2, 12, 20)
export const sprout = picture(sproutData, 4, 3, 16, 18)
export const squareUserRound = picture(squareUserRoundData, 3, 3, 18, 18)
/**
 * The lower points end at 2 + 19.1 = 21.1. In a square box the star is as wide as the box allows
 * and a little less high.
 */
export const star = picture(starData, 2, 2, 20, 19.1)
export const sunrise = picture(sunriseData, 2, 3, 20, 18)
export const thumbsUp = picture(thumbsUpData, 2, 2, 19.8, 20)
export const trash = picture(trashData, 3, 2, 18, 20)
export const triangleExclamationPoint = picture(triangleExclamationPointData, 2, 3, 20, 18)
export const undo2 = picture(undo2Data, 4, 4, 16, 16)
/**
 * One person covers 16 by 18 and several cover 20 by 18. In a square box the first is scaled by
 * 1.24 and the second by 1.11, so a single figure looks larger than one in a group.
 */
export const userRound = picture(userRoundData, 4, 3, 16, 18)
export const userRoundX = picture(userRoundXData, 2, 3, 19.5, 18.5)
export const usersRound = picture(usersRoundData, 2, 3, 20, 18)
export const utensils = picture(utensilsData, 3, 2, 18, 20)
/**
 * The area runs from 7 to 21, so its middle is at 14. Without these numbers the sign would stand
 * two units too far to the right.
 */
export const venusAndMars = picture(venusAndMarsData, 7, 2, 14, 20)
export const volume2 = picture(volume2Data, 2, 4, 20, 16)
/**
 * Half as wide as high: at a scale of 1.11 the glass is about 11.1 wide, and the rest of a square
 * box stays empty at its sides.
 */
export const wine = picture(wineData, 7, 2, 10, 20)
/**
 * The lines cover only half of the library's square each way. The scale of 22.25 / 12 = 1.85 lets
 * them fill the box as the larger pictures do.
 */
export const x = picture(xData, 6, 6, 12, 12)
/**
 * In its box of 18 by 18 the height decides: 16.25 / 20 = 0.81, which makes the picture 13 wide.
 */
export const zap = picture(zapData, 4, 2, 16, 20)
