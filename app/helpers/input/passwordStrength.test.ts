/*
 * Checks the label and colour for passwords of rising strength. The stand-alone translator echoes
 * its key, which shows the label that was chosen.
 */
import {checkPasword} from './passwordStrength'

// "Lune2soleil" has 10 distinct unexpected pairs and 62 possible signs: 11 × log2(62) gives 65,
// just below the 67 for strong.
test.each([
  ['', 'weak', '#ff2c2c'],
  ['123456789012', 'weak', '#ff2c2c'],
  ['azertyuiop', 'weak', '#ff2c2c'],
  ['aaaaaaaaaaaaaaaa', 'weak', '#ff2c2c'],
  ['abababababababab', 'weak', '#ff2c2c'],
  ['Lune2soleil', 'medium', '#FFC620'],
  ['Lune2soleil.a.Lyon', 'strong', '#24cf5f'],
  ['r7#Kq2!vM9xT', 'strong', '#24cf5f'],
])('"%s" is %s', (password, label, color) => {
  expect(checkPasword(key => `text of ${key}`, password)).toEqual({color, progressbar: `text of ${label}`})
})
