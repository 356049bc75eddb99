/*
 * Checks how pack prices are split for display and how packs are ordered.
 */
import type {IapProductItem} from '#/core/store/actions/purchases'
import {sortPacks, splitPrice} from './packRules'

// Decimals that are all zeros vanish, while a separator before three digits stays in the integer,
// as in "₩5,900".
test.each([
  ['9,99 €', '', '9', ',99', ' €'],
  ['12,00\u00a0€', '', '12', '', '\u00a0€'],
  ['$4.99', '$', '4', '.99', ''],
  ['£1,299.50', '£', '1,299', '.50', ''],
  ['1 299,00 MAD', '', '1 299', '', ' MAD'],
  ['₩5,900', '₩', '5,900', '', ''],
])('the price %s is split into its parts', (text, before, integer, decimals, after) => {
  expect(splitPrice(text)).toEqual({before, integer, decimals, after})
})

test.each(['', 'Gratuit'])('"%s" is no price', text => expect(splitPrice(text)).toBeUndefined())

// One price is text, so the sort has to convert it. The two at 19.99 tie, and unit price 1 goes
// before 2.
test('the most expensive pack comes first, then the one with the cheaper unit', () => {
  const packs = [
    {id: 'small', price: '4.99', unitPrice: 1},
    {id: 'few', price: 19.99, unitPrice: 2},
    {id: 'many', price: 19.99, unitPrice: 1},
  ] as IapProductItem[]
  expect(sortPacks(packs).map(({id}) => id)).toEqual(['many', 'few', 'small'])
})
