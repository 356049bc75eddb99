/*
 * Checks the choice by country: "kr" also covers lower case, "GR" the different code for Greece,
 * and "" an unknown country.
 */
import {noticeTexts} from './noticeTexts'

test.each([
  ['kr', '2_alternative_for_korean', 4, '7_alternative'],
  ['FR', '2_alternative', 3, '7_alternative'],
  ['GR', '2_alternative', 3, '7_alternative'],
  ['BR', '2_alternative_other', 3, '7_alternative_other'],
  ['', '2_alternative_other', 3, '7_alternative'],
])('the notice for a store account in "%s"', (country, leadIn, points, closing) => {
  const texts = noticeTexts(country)
  // Points are compared by number only; the fourth is Korea's additional one.
  expect({...texts, points: texts.points.length}).toEqual({
    leadIn: `description_infor_user_${leadIn}`,
    points,
    closing: `description_infor_user_${closing}`,
  })
})
